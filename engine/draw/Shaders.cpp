#include "engine/draw/Shaders.h"

#include <epoxy/gl.h>
#include <malloc.h>

#include <string>
#include <unordered_map>

#include "engine/core/Log.h"
#include "engine/draw/Graphics.h"

namespace engine {
namespace {

const char* const kFrame = R"(
layout(std140) uniform Frame {
  mat4 viewProjection, toShadow;
  vec4 eye, ahead, sun, sunColor, ambientSky, ambientGround, fog, fogColor;
  vec4 skyTop, skyHorizon, skyBottom, rays[3], shadow;
};
vec3 skyColor(vec3 ray) {
  return ray.y > 0 ? mix(skyHorizon.rgb, skyTop.rgb, pow(min(ray.y * 1.7, 1), 0.75))
                   : mix(skyHorizon.rgb, skyBottom.rgb, min(-ray.y * 4, 1));
}
#ifdef FOG
float clearAir(float away) {  // how much is seen through it
  return clamp(away * fog.x + fog.y, 0, 1);
}
#endif
#ifdef ONECOLOR
#define COLOR flat
#else
#define COLOR
#endif
#ifdef APART
#define AT(n) layout(location = n)
#else
#define AT(n)
#endif
// Into a colour that the whole face has, its pixels mix the fog; so do those of pictures.
#if defined(FOG) && !defined(FACEFOG)
#if !defined(EARLYFOG) || defined(ONECOLOR) || defined(TEXTURE)
#define LATEFOG
#endif
#endif
)";

// Light is worked out at the vertices: with flat faces that is exact, and cheap.
const char* const kVertex = R"(
layout(location = 0) in vec3 position;
layout(location = 1) in vec3 normal;
layout(location = 2) in vec2 uv;
layout(location = 3) in vec4 color;
layout(location = 4) in uint joint;
layout(location = 5) in vec4 place0;
layout(location = 6) in vec4 place1;
layout(location = 7) in vec4 place2;
layout(location = 8) in vec4 tint;
layout(location = 9) in vec4 emission;
layout(location = 10) in vec4 tiling;
#ifdef SKIN
uniform vec4 joints[64 * 3];
#endif
AT(0) COLOR out vec4 vColor;
#ifdef EARLYPICTURE
uniform sampler2D mainTexture;
#endif
#ifdef SHADOW
AT(1) COLOR out vec3 vSun;
AT(2) COLOR out vec3 vStep;
AT(3) out vec3 vShadow;
#endif
#if defined(TEXTURE) || defined(BLOB)
AT(4) out vec2 vUv;
#endif
#ifdef LATEFOG
AT(5) out float vFog;  // the distance, or how much is seen through it
#ifdef SKYFOG
AT(6) out vec3 vSky;
#endif
#if defined(RADIAL) && !defined(EARLYFOG)
AT(7) out vec3 vAway;
#endif
#endif

void main() {
#ifdef SKIN
  int j = int(joint) * 3;
  vec4 r0 = joints[j], r1 = joints[j + 1], r2 = joints[j + 2];
#else
  vec4 r0 = place0, r1 = place1, r2 = place2;
#endif
  vec4 p = vec4(position, 1);
  vec4 world = vec4(dot(r0, p), dot(r1, p), dot(r2, p), 1);
#ifdef FLAT
  // What light the ground keeps there; far away and in the fog all of it.
  float ground = shadow.z + 0.045;
  gl_ClipDistance[0] = world.y - shadow.z - 0.08;  // what lies on the ground shades nothing
  world.xyz -= sun.xyz * ((world.y - ground) / sun.y);
  float away = dot(ahead, world);
  float seen = clamp((shadow.w - away) * 0.1, 0, 1) * shadow.y;
#ifdef FOG
  seen *= clearAir(away - fog.z);
#endif
  vColor = vec4(mix(vec3(1), ambientSky.rgb / (ambientSky.rgb + sunColor.rgb * sun.y), seen), 1);
#endif
  gl_Position = viewProjection * vec4(world.xyz - eye.xyz, 1);
#if !defined(DEPTH) && !defined(FLAT)
  vColor = color * tint;
#ifdef EARLYPICTURE
  vColor *= textureLod(mainTexture, uv * tiling.xy + tiling.zw, 0);
#endif
#ifdef LIT
  // A glow is mixed in, not added: it also shows on white.
  vColor.rgb *= 1 - max(emission.r, max(emission.g, emission.b));
  // Divided by the squared scale, normals stay upright on what is scaled unevenly.
  vec3 size = r0.xyz * r0.xyz + r1.xyz * r1.xyz + r2.xyz * r2.xyz;
  vec3 n = (normal - 512) / max(size, vec3(1e-12));  // see Mesh.cpp
  n = vec3(dot(r0.xyz, n), dot(r1.xyz, n), dot(r2.xyz, n));
  float size2 = dot(n, n);
  vec3 everywhere = vec3(1), fromSun = vec3(0);
  if (size2 > 0) {
    n *= inversesqrt(size2);
    everywhere = mix(ambientGround.rgb, ambientSky.rgb, n.y * 0.5 + 0.5);
    fromSun = sunColor.rgb * max(dot(n, sun.xyz), 0);
  }
#ifdef SHADOW
  vSun = vColor.rgb * fromSun;
  // A step along the normal keeps a face from shading itself.
  vStep = mat3(toShadow) * n * shadow.z;
  vShadow = (toShadow * world).xyz;
#else
  everywhere += fromSun;
#endif
  vColor.rgb = vColor.rgb * everywhere + emission.rgb;
#else
  vColor.rgb += emission.rgb;
#endif
#ifdef TEXTURE
  vUv = uv * tiling.xy + tiling.zw;
#elif defined(BLOB)
  vUv = uv * 2 - 1;
#endif
#ifdef FOG
  float depth = dot(ahead, world) - fog.z;
  vec3 away = world.xyz - eye.xyz, air = fogColor.rgb;
#ifdef SKYFOG
  air = skyColor(normalize(away));
#endif
#if defined(RADIAL) && defined(EARLYFOG)
  depth = length(away) - fog.z;
#endif
#ifdef EARLYFOG
  depth = clearAir(depth);
#endif
#ifndef LATEFOG
  vColor.rgb = mix(air, vColor.rgb, depth);
#else
  vFog = depth;
#ifdef SKYFOG
  vSky = air;
#endif
#if defined(RADIAL) && !defined(EARLYFOG)
  vAway = away;
#endif
#endif
#endif
#endif
}
)";

const char* const kFragment = R"(
AT(0) COLOR in vec4 vColor;
#ifdef SHADOW
AT(1) COLOR in vec3 vSun;
AT(2) COLOR in vec3 vStep;
AT(3) in vec3 vShadow;
uniform sampler2DShadow shadowMap;
#endif
#if defined(TEXTURE) || defined(BLOB)
AT(4) in vec2 vUv;
uniform sampler2D mainTexture;
#endif
#ifdef LATEFOG
AT(5) in float vFog;
#ifdef SKYFOG
AT(6) in vec3 vSky;
#endif
#if defined(RADIAL) && !defined(EARLYFOG)
AT(7) in vec3 vAway;
#endif
#endif
out vec4 result;

void main() {
#ifdef DEPTH
  result = vec4(1);
#elif defined(FLAT)
  result = vColor;
#else
  vec4 c = vColor;
#ifdef SHADOW
  vec3 at = vShadow + vStep;
#ifdef SOFT
  float light = 0.25 * (texture(shadowMap, at + vec3(-0.75, -0.25, 0) * shadow.x) +
                        texture(shadowMap, at + vec3(0.25, -0.75, 0) * shadow.x) +
                        texture(shadowMap, at + vec3(0.75, 0.25, 0) * shadow.x) +
                        texture(shadowMap, at + vec3(-0.25, 0.75, 0) * shadow.x));
#else
  float light = texture(shadowMap, at);
#endif
  light = max(light, clamp(vShadow.y * 8 - 7, 0, 1));  // they end softly far ahead
  c.rgb += vSun * mix(1, light, shadow.y);
#endif
#ifdef TEXTURE
  c *= texture(mainTexture, vUv);
#endif
#ifdef BLOB
  c.a *= clamp((1 - length(vUv)) * 1.6, 0, 1);
#endif
#ifdef LATEFOG
#ifdef EARLYFOG
  float clear = vFog;
#elif defined(RADIAL)
  float clear = clearAir(length(vAway) - fog.z);
#else
  float clear = clearAir(vFog);
#endif
#ifdef FADE
  c.a *= clear;
#elif defined(SKYFOG)
  c.rgb = mix(vSky, c.rgb, clear);
#else
  c.rgb = mix(fogColor.rgb, c.rgb, clear);
#endif
#endif
  result = c;
#endif
}
)";

// A coarse grid over the view: the sky's colours change slowly.
const char* const kSkyVertex = R"(
AT(0) out vec4 vColor;
void main() {
  int cell = gl_VertexID / 6, corner = gl_VertexID % 6;
  int right = corner == 1 || corner == 2 || corner == 4 ? 1 : 0;
  int up = corner == 2 || corner == 4 || corner == 5 ? 1 : 0;
  vec2 at = vec2(float(cell % 4 + right) * 0.5 - 1,
                 mix(rays[0].w, 1, float(cell / 4 + up) / rays[1].w));
  gl_Position = vec4(at, 1, 1);
  vec3 ray = normalize(rays[0].xyz + rays[1].xyz * at.x + rays[2].xyz * at.y);
  vColor = vec4(skyColor(ray), 1);
}
)";

unsigned Compile(GLenum kind, const std::string& defines, const char* text) {
  const GLuint shader = glCreateShader(kind);
  const char* parts[] = {"#version 330 core\n", defines.c_str(), kFrame, text};
  glShaderSource(shader, 4, parts, nullptr);
  glCompileShader(shader);
  GLint fine = 0;
  glGetShaderiv(shader, GL_COMPILE_STATUS, &fine);
  if (!fine) {
    char message[1024];
    glGetShaderInfoLog(shader, sizeof message, nullptr, message);
    Log::Error("A shader does not compile ({}): {}", defines, message);
  }
  return shader;
}

int framesSinceNew = 0;

// Where the processor draws, a program keeps dozens of blocks of 32 KB, most of them nearly empty.
// Taken from the system one by one, what is empty of them takes no memory. What is free already is
// taken first: it must have gone back to the system.
struct BlocksApart {
  BlocksApart() {
    if (!Graphics::software()) return;
    if (framesSinceNew > 0) malloc_trim(0);
    mallopt(M_MMAP_THRESHOLD, 30'000);
  }
  ~BlocksApart() {
    if (!Graphics::software()) return;
    mallopt(M_MMAP_THRESHOLD, 1 << 20);
    mallopt(M_TRIM_THRESHOLD, 4 << 20);
  }
};

std::unordered_map<uint32_t, Shaders::Program> programs;
unsigned frameBuffer = 0;

using S = Shaders;

std::string DefinesOf(uint32_t a) {
  std::string defines;
  const auto define = [&](uint32_t bit, const char* name) {
    if (a & bit) defines += std::string("#define ") + name + "\n";
  };
  define(S::kLit, "LIT");
  define(S::kShadow, "SHADOW");
  define(S::kTexture, a & S::kEarlyPicture ? "EARLYPICTURE" : "TEXTURE");
  define(S::kSkin, "SKIN");
  define(S::kFog, "FOG");
  define(S::kFade, "FADE");
  define(S::kBlob, "BLOB");
  define(S::kDepthOnly, "DEPTH");
  define(S::kSoftShadow, "SOFT");
  define(S::kSkyFog, "SKYFOG");
  define(S::kRadialFog, "RADIAL");
  define(S::kFlat, "FLAT");
  define(S::kEarlyFog, "EARLYFOG");
  define(S::kFaceFog, "FACEFOG");
  define(S::kOneColor, "ONECOLOR");
  return defines;
}

// What of it the pixels need: much is done at the corners.
uint32_t AtPixels(uint32_t a) {
  if (a & S::kDepthOnly) return S::kDepthOnly;
  if (a & (S::kFlat | S::kSky)) return 0;
  a &= ~uint32_t{S::kLit | S::kSkin};
  if (a & S::kEarlyPicture) a &= ~uint32_t{S::kEarlyPicture | S::kTexture};
  const bool late = a & S::kFog && !(a & S::kFaceFog) &&
                    (!(a & S::kEarlyFog) || a & (S::kOneColor | S::kTexture));
  if (!late) return a & ~uint32_t{S::kAllFog | S::kFade};
  if (a & S::kEarlyFog) a &= ~uint32_t{S::kRadialFog};
  return a;
}

unsigned Link(std::initializer_list<unsigned> shaders, const std::string& defines, bool part) {
  const unsigned program = glCreateProgram();
  if (part) glProgramParameteri(program, GL_PROGRAM_SEPARABLE, GL_TRUE);
  for (const unsigned shader : shaders) glAttachShader(program, shader);
  glLinkProgram(program);
  for (const unsigned shader : shaders) {
    glDetachShader(program, shader);  // else its text is kept with the program
    glDeleteShader(shader);
  }
  GLint fine = 0;
  glGetProgramiv(program, GL_LINK_STATUS, &fine);
  if (!fine) Log::Error("A shader does not link ({})", defines);
  const GLuint block = glGetUniformBlockIndex(program, "Frame");
  if (block != GL_INVALID_INDEX) glUniformBlockBinding(program, block, 0);
  glUseProgram(program);
  glUniform1i(glGetUniformLocation(program, "mainTexture"), 0);
  glUniform1i(glGetUniformLocation(program, "shadowMap"), 1);
  return program;
}

// Where the processor draws, programs share their parts for pixels: each takes a quarter of a
// megabyte, and changing to another one 64 KB of every frame.
Shaders::Program LinkParts(uint32_t a) {
  static std::unordered_map<uint32_t, unsigned> known;  // for pixels
  const auto compile = [](GLenum kind, uint32_t bits, const char* text) {
    const std::string defines =
        "#extension GL_ARB_separate_shader_objects : require\n#define APART\n" + DefinesOf(bits);
    return Link({Compile(kind, defines, text)}, defines, true);
  };
  unsigned& forPixels = known[AtPixels(a)];
  if (!forPixels) forPixels = compile(GL_FRAGMENT_SHADER, AtPixels(a), kFragment);
  const unsigned forCorners = compile(GL_VERTEX_SHADER, a, a & S::kSky ? kSkyVertex : kVertex);
  Shaders::Program p;
  p.joints = glGetUniformLocation(forCorners, "joints");
  glGenProgramPipelines(1, &p.id);
  glUseProgramStages(p.id, GL_VERTEX_SHADER_BIT, forCorners);
  glUseProgramStages(p.id, GL_FRAGMENT_SHADER_BIT, forPixels);
  glActiveShaderProgram(p.id, forCorners);  // which has the joints
  glUseProgram(0);                          // it would go before
  return p;
}

}  // namespace

const Shaders::Program& Shaders::Use(uint32_t a) {
  static const bool inParts = Graphics::software() && epoxy_gl_version() >= 41;
  auto it = programs.find(a);
  if (it == programs.end()) {
    const BlocksApart apart;
    Program p;
    if (inParts) {
      p = LinkParts(a);
    } else {
      const std::string defines = DefinesOf(a);
      p.id = Link({Compile(GL_VERTEX_SHADER, defines, a & kSky ? kSkyVertex : kVertex),
                   Compile(GL_FRAGMENT_SHADER, defines, kFragment)},
                  defines, false);
      p.joints = glGetUniformLocation(p.id, "joints");
    }
    framesSinceNew = 0;
    it = programs.emplace(a, p).first;
  }
  inParts ? glBindProgramPipeline(it->second.id) : glUseProgram(it->second.id);
  return it->second;
}

void Shaders::SetFrame(const Frame& frame) {
  // The compiler keeps megabytes for the next shader, which mostly never comes. Where the processor
  // draws, it is also called now and then for other reasons.
  constexpr int kOften = 120;
  const bool again = Graphics::software();
  const int quiet = again ? 10 : 100;
  ++framesSinceNew;
  if (framesSinceNew == quiet || (again && framesSinceNew % kOften == quiet)) {
    Graphics::ReleaseCompiler(framesSinceNew == quiet);
    if (again && framesSinceNew > quiet) malloc_trim(0);  // frames leave holes, ever elsewhere
  }
  if (!frameBuffer) glGenBuffers(1, &frameBuffer);
  glBindBuffer(GL_UNIFORM_BUFFER, frameBuffer);
  glBufferData(GL_UNIFORM_BUFFER, sizeof frame, &frame, GL_STREAM_DRAW);
  glBindBufferBase(GL_UNIFORM_BUFFER, 0, frameBuffer);
}

}  // namespace engine

# For ./play and ./test: builds in a folder below build/, after installing what is missing.
#   . scripts/build.sh; build FOLDER TARGET... [-- CMake options]

install_packages() {
  packages=$(grep -v '^#' "$root/scripts/packages.txt")
  command -v dpkg-query >/dev/null || return 0  # no Debian: whoever runs this knows what to do
  missing=
  for package in $packages; do
    [ "$(dpkg-query -W -f='${db:Status-Status}' "$package" 2>/dev/null)" = installed ] ||
      missing="$missing $package"
  done
  [ -z "$missing" ] && return 0
  echo "Installing what is missing:$missing" >&2
  sudo=
  if [ "$(id -u)" != 0 ]; then
    sudo=sudo
    { command -v sudo && sudo true; } >/dev/null || {
      echo "That needs the rights of root. As root, run: apt-get update && apt-get install$missing" >&2
      exit 1
    }
  fi
  $sudo apt-get update -q >&2 &&
    $sudo env DEBIAN_FRONTEND=noninteractive apt-get install -y -q --no-install-recommends \
      $missing >&2 || {
    echo "The packages could not be installed." >&2
    exit 1
  }
}

build() {
  into=$root/build/$1
  shift
  targets=
  while [ $# -gt 0 ] && [ "$1" != -- ]; do
    targets="$targets $1"
    shift
  done
  [ $# -gt 0 ] && shift
  install_packages
  if [ ! -f "$into/build.ninja" ]; then
    echo "Building; the first time takes some minutes." >&2
    mkdir -p "$root/build"
    cmake --fresh -S "$root" -B "$into" -G Ninja -DCMAKE_BUILD_TYPE=Release -DWARNINGS_STOP=ON "$@" \
      >"$into.log" 2>&1 || {
      cat "$into.log" >&2
      exit 1
    }
  fi
  cmake --build "$into" --target $targets >&2 || exit 1
}

#!/usr/bin/env python3
"""Two phones of one account, played in turn by the robot, half a minute a day:
  ./play --build herdlift robot && tests/robot/twoPhones.py FOLDER [DAYS [SEED]]
FOLDER is a new one. Before each day it tells what the next start makes of the copy that lies ready:
what this phone had, what the copy holds, what comes of it. Nothing may be lost, nothing that was
spent may come back, nothing may count twice, but for what game/core/save/README.md lists. Each day the
player also buys things for money, and some of the answers get lost or come late. In the end both have
met, and whatever still differs is told. Only the cloud's folder and the shop's orders go from one
phone to the other."""
import base64, datetime, json, os, re, shutil, subprocess, sys

OFFLINE = {3, 4}  # days on which the cloud cannot be reached
PAYMENTS = (0, 3, 0, 4)  # paid; the answer is lost; comes late
TOLD = re.compile(r"badgeCount|Tokens$|presentsColl|TicketNumber|TicketCount|unlockPointNum|VipExp|Name$|UpgradeLevels$"
                  r"|^shipUpgrade|^npsUnlock|^missionCount|^hatIndex|clothesIndex|skinIndex|curLassoId|currentEquiped"
                  r"|SpecialBossLocalItemData|EveryDay|CurrentDay|currentDay|activeVariant|BreedingTimer")


def settings(folder):
    data = open(folder + "/settings", "rb").read()
    at, all = data.index(b"\n") + 1, {}
    while at < len(data):
        end = data.index(b"\n", at)
        key, length = (int(n) for n in data[at:end].split()[1:])
        at = end + 1
        all[data[at:at + key].decode()] = data[at + key + 1:at + key + 1 + length].decode(errors="replace")
        at += key + length + 2
    return all


def document(folder, entry="QuenmardelDevString"):
    text = settings(folder).get(entry) if os.path.exists(folder + "/settings") else ""
    return json.loads(base64.b64decode(text)) if text else {"SIs": {}, "SCs": {}}


def purse(doc, key):
    return sum(v["cdAdd"] + v["cdSub"] for v in doc["SCs"].get(key, {"cData": {}})["cData"].values())


class Phone:
    def __init__(self, folder):
        self.folder, self.cloud = folder, folder + "/phone/global/cloud"
        self.orders = folder + "/phone/global/orders.json"
        os.makedirs(folder)
        # Else the robot's first day would empty the folder.
        json.dump({"played": 0.0, "goal": 0.0, "noGoal": 0.0, "runs": 0, "days": 1}, open(folder + "/diary.json", "w"))

    def run(self, program, day, *options, online=True):
        if online and os.path.exists(CLOUD):
            shutil.rmtree(self.cloud, ignore_errors=True)
            shutil.copytree(CLOUD, self.cloud)
        if os.path.exists(ORDERS):
            shutil.copy(ORDERS, self.orders)
        out = subprocess.run(["build/play/" + program, "--headless", "--data", self.folder,
                              "--day", day.strftime("%Y%m%d"), *options], capture_output=True, text=True).stdout
        if online and os.path.exists(self.cloud):
            shutil.rmtree(CLOUD, ignore_errors=True)
            shutil.copytree(self.cloud, CLOUD)
        if os.path.exists(self.orders):
            shutil.copy(self.orders, ORDERS)
        return out

    def play(self, day, seed, minutes, online=True):
        days = json.load(open(self.folder + "/diary.json"))["days"]  # the robot adds them to the date
        out = self.run("robot", day - datetime.timedelta(days), "--days", "1", "--again", "--minutes", str(minutes),
                       "--seed", str(seed), online=online)
        print("\n".join("  " + line for line in out.splitlines() if re.match(r"day|lost|the game|\d+ s:", line)))

    def buy(self, day, seed, online=True):
        answer = PAYMENTS[seed % len(PAYMENTS)]
        out = self.run("robot", day, "--again", "--buys", "3", "--answer", str(answer), "--seed", str(seed),
                       "--seconds", "400", online=online)
        print("\n".join("  " + line for line in out.splitlines() if re.match(r"iap|gift|  (told|asked again|money)", line)))

    def next_start(self, day):
        """What the next start makes of the save; played in a copy."""
        look = self.folder + "-look"
        shutil.copytree(self.folder, look)
        subprocess.run(["build/play/herdlift", "--headless", "--seconds", "7", "--data", look, "--day",
                        day.strftime("%Y%m%d")], capture_output=True)
        after = document(look)
        shutil.rmtree(look)
        return after


def check_books(name, doc):
    """What a phone has got or spent once stays in the books of both."""
    for key, currency in doc["SCs"].items():
        if key == "documentWrites":  # the phone that was used last is ahead
            continue
        for record, sums in currency["cData"].items():
            added, taken = seen.get((key, record), (0, 0))
            if sums["cdAdd"] < added or sums["cdSub"] > taken:
                lagging.setdefault(name, set()).add(key)
            seen[key, record] = max(added, sums["cdAdd"]), min(taken, sums["cdSub"])
        count = doc["SIs"].get(key)
        if count and "day" not in currency["cData"] and abs(float(count["_vs"]) - purse(doc, key)) > 0.01:
            print(f"WRONG: {name} has {count['_vs']} of {key}, its books say {purse(doc, key)}")


def check_orders():
    """Each payment has brought its goods, to both, and has counted once."""
    orders, prices = json.load(open(ORDERS)), products()
    paid = sum(prices[order["productId"]]["price"] for order in orders.values() if "days" not in prices[order["productId"]])
    bought = [order["productId"] for order in orders.values()]
    print(f"{len(orders)} orders, {paid:.2f} paid")
    for number, order in orders.items():
        if not order["delivered"]:
            print(f"WRONG: the order of {order['productId']} has never arrived")
        if bought.count(order["productId"]) > 1 and prices[order["productId"]].get("kind", "NonConsumables") == "NonConsumables":
            print(f"WRONG: {order['productId']} was sold twice")
    for name, phone in phones.items():
        doc = document(phone.folder)
        counted = purse(doc, "VipUserData_currentVipExp")
        # Subscriptions count with each period after the free days.
        periods = sum(prices[id]["price"] * (int(value["_vs"]) - 1) for key, value in doc["SIs"].items()
                      if (id := key.removesuffix("_SubscribeAnalytic")) != key and value["_vs"] != "0")
        if abs(counted - paid - periods) > 0.01:
            print(f"WRONG: {name} has counted payments of {counted:.2f}, not {paid + periods:.2f}")
        for number, order in orders.items():
            if "days" not in prices[order["productId"]] and doc["SIs"].get("deliveredOrder_" + number, {}).get("_vs") != "True":
                print(f"WRONG: {name} does not know that {order['productId']} has arrived")


def products():
    text = re.sub(r"(?m)(^|\s)//.*$", "", open("assets/phone/profiles/global.json").read())
    return json.loads(text)["products"]


seen, lagging = {}, {}
root, days = sys.argv[1], int(sys.argv[2]) if len(sys.argv) > 2 else 10
SEED = int(sys.argv[3]) if len(sys.argv) > 3 else 0
CLOUD, ORDERS = root + "/cloud", root + "/orders.json"
first = datetime.date(2027, 3, 1)
phones = {name: Phone(f"{root}/{name}") for name in ("phone", "tablet")}
for seed, phone in enumerate(phones.values()):
    phone.play(first, SEED + 11 + seed, 3)
    for _ in range(9):  # the game logs in by itself at its tenth start
        phone.run("herdlift", first + datetime.timedelta(1), "--seconds", "7")
for i in range(days):
    day = first + datetime.timedelta(2 + i)
    name = ("phone", "tablet")[i % 2]
    phone, online = phones[name], i not in OFFLINE
    had, copy, got = document(phone.folder), document(phone.folder, "GameData_dat"), phone.next_start(day)
    print(f"{day} {name}{'' if online else ', offline'}")
    for key in ("money", "energy"):
        print(f"    {key}: had {purse(had, key):.0f}, copy {purse(copy, key):.0f}, now {purse(got, key):.0f}")
    for key in sorted(k for k in copy["SIs"] if TOLD.search(k) and k in had["SIs"] and k in got["SIs"]):
        before, other, after = (doc["SIs"][key]["_vs"] for doc in (had, copy, got))
        if before != other:
            print(f"    {key}: had {before[:40]}, copy {other[:40]}, now {after[:40]}")
    phone.buy(day, SEED + 100 + i, online)
    phone.play(day, SEED + 100 + i, 5, online)
    check_books(name, document(phone.folder))

for start in range(6):  # both come to know all of each other
    for phone in phones.values():
        phone.run("herdlift", first + datetime.timedelta(2 + days), "--seconds", "7")
lagging.clear()
check_orders()
docs = {name: document(phone.folder) for name, phone in phones.items()}
for name, doc in docs.items():
    check_books(name, doc)
    print(f"{name}: " + ", ".join(f"{key} {purse(doc, key):.0f}" for key in doc["SCs"]
                                  if "day" not in doc["SCs"][key]["cData"]))
    for key in lagging.get(name, []):
        print(f"WRONG: {name} has lost something of {key}")
for key, value in docs["phone"]["SIs"].items():
    other = docs["tablet"]["SIs"].get(key)
    if value["_md"]["pT"] != "Latest" and other and other["_vs"] != value["_vs"]:
        print(f"still differs: {key}: {value['_vs'][:40]}, {other['_vs'][:40]}")

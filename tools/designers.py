"""What designers write in assets/, for the programs that play years of it."""
import json
import re
from datetime import datetime, timedelta
from pathlib import Path

ASSETS = Path(__file__).resolve().parent.parent / "assets"
WEEKDAYS = "Monday Tuesday Wednesday Thursday Friday Saturday Sunday".split()


def read(name):
    """A file below assets/, without its comments."""
    return json.loads(re.sub(r'("(?:\\.|[^"\\])*")|//[^\n]*', lambda found: found[1] or "",
                             (ASSETS / f"{name}.json").read_text("utf-8")))


def periods(calendar):
    """The start and the end of each period of a calendar that goes by weeks."""
    first = datetime.fromisoformat(calendar["FirstWeek"])
    for week in range(0, calendar["Weeks"], calendar.get("WeeksApart", 1)):
        for one in calendar["EveryWeek"]:
            start = first + timedelta(weeks=week, days=WEEKDAYS.index(one["Day"]), hours=one.get("Hour", 0))
            yield start, start + timedelta(days=one["Days"])

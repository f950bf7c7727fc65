/*
 * Checks planned notices against a clock moved by hand, and desktop notices against a small D-Bus
 * server inside the test. Planned notices live in a JSON file in a temporary folder, so making the
 * device object anew over the same file plays a restart of the game. What is shown in the
 * background is read from the log. For the desktop, an environment variable leads the caller to a
 * socket of the test, where a second thread answers while the first one waits for the reply.
 */
#include "engine/base/log.h"
#include "engine/base/main_thread.h"
#include "engine/data/files.h"
#include "engine/data/temporary_folder.h"
#include "engine/device/desktop_notices.h"
#include "engine/device/device_events.h"
#include "engine/device/screen.h"
#include "engine/device/stand_ins/local_notifications.h"

#include <filesystem>
#include <future>
#include <gtest/gtest.h>
#include <sys/socket.h>
#include <sys/un.h>
#include <systemd/sd-bus.h>
#include <unistd.h>

namespace {

struct PlannedNotices : testing::Test {
    TemporaryFolder Folder;
    // Stands before Device, so it already rules the time when the notices are loaded and still
    // does when Device is destroyed.
    ClockByHand Clock{DateTime(2026, 5, 1, 12)};
    StandIns Switches;
    std::unique_ptr<LocalNotifications> Device;

    PlannedNotices() {
        Screen::Open({.IsOffscreen = true});
        Start();
        Device->AddChannel({.Id = "News"});
    }
    ~PlannedNotices() override {
        // The pause belongs to DeviceEvents and not to this object, so it would last into the next
        // test.
        DeviceEvents::SetPaused(false);
        Screen::Close();
    }
    void Start() {
        // The old object has to go first: a plain assignment would build the new one while the old
        // one still has the same file.
        Device.reset();
        Device = std::make_unique<LocalNotifications>(Switches, Folder / "notices.json");
    }
    int Plan(int minutes) const {
        return Device->Schedule({.Channel = "News",
                                 .Title = fmt::format("after {}", minutes),
                                 .FireTime = DeviceClock::Now() + TimeSpan::FromMinutes(minutes)});
    }
    std::string Left() const {
        std::string left;
        for (const auto& one : Device->AllPlanned()) left += fmt::format("{} ", one.Id);
        return left;
    }
    /// What the game shows in the background, after so many minutes there.
    std::string Shown(int minutes) {
        struct : Living {
            std::string Lines;
        } heard;
        Log::Listen(&heard, [&](const LogEntry& entry) { heard.Lines += entry.Text; });
        Clock.Advance(minutes * 60);
        // Raises the event by hand instead of really waiting for the system.
        DeviceEvents::Waiting()();
        return heard.Lines;
    }
};

} // namespace

TEST_F(PlannedNotices, ComeWhileTheGameIsInTheBackground) {
    // The ids are 1 to 5 in this order, so Cancel(4) takes away the notice after 20 minutes, and
    // 77 belongs to none.
    for (int minutes : {1, 5, 10, 20, 30}) Plan(minutes);
    Device->Cancel(4);
    Device->Cancel(77);
    Clock.Advance(60); // somebody plays
    DeviceEvents::SetPaused(true);
    // Four minutes have passed by now. The notice after 1 minute fell due during play and is not
    // made up for in the background.
    EXPECT_EQ(Shown(3), "");
    EXPECT_EQ(Shown(1), "Notice: after 5 ");
    EXPECT_EQ(Shown(1), "");
    DeviceEvents::SetPaused(false);
    EXPECT_EQ(Left(), "3 5 ");
    EXPECT_THROW(Device->Schedule({.Channel = "Unknown"}), std::invalid_argument);
}

TEST_F(PlannedNotices, SurviveARestartUnlessTheyFellDueMeanwhile) {
    Plan(10);
    Plan(60);
    Start();
    EXPECT_TRUE(Device->HasChannel("News"));
    EXPECT_EQ(Left(), "1 2 ");
    Device->Cancel(2);
    // Runs the calls put off until later, so the file is read as it stands without Device being
    // closed in an orderly way.
    MainThread::RunCalls(); // what a crash would leave
    std::string file = ReadFile(Folder / "notices.json");
    Clock.Advance(20 * 60);
    Start();
    EXPECT_EQ(Left(), "");
    // Ids 1 and 2 are both gone from the list, yet the count goes on from the file.
    EXPECT_EQ(Plan(5), 3) << "ids never repeat";
    EXPECT_EQ(file.find("after 60"), file.npos);

    // Nobody may hold the file while it is replaced by JSON that breaks off. The next start then
    // begins with an empty list instead of throwing.
    Device.reset();
    WriteFile(Folder / "notices.json", "{\"LastId\":");
    Start();
    EXPECT_EQ(Left(), "");
}

// ---- The desktop, played by this test

namespace {

/// Answers on a bus of its own, so that nobody who works here sees anything.
class SmallDesktop {
public:
    // The socket listens as soon as the constructor is done, so a caller can connect even before
    // Serve gets to accept.
    SmallDesktop() : _listening(socket(AF_UNIX, SOCK_STREAM | SOCK_CLOEXEC, 0)) {
        sockaddr_un address{};
        address.sun_family = AF_UNIX;
        std::snprintf(address.sun_path, sizeof address.sun_path, "%s", _path.c_str());
        if (_listening < 0 || bind(_listening, reinterpret_cast<sockaddr*>(&address), sizeof address) != 0 ||
            listen(_listening, 1) != 0)
            throw std::runtime_error("no socket");
        setenv("DBUS_SESSION_BUS_ADDRESS", ("unix:path=" + _path).c_str(), 1);
    }
    ~SmallDesktop() {
        close(_listening);
        unsetenv("DBUS_SESSION_BUS_ADDRESS");
    }
    /// Serves one caller until he hangs up, and tells what he wanted.
    std::string Serve() const {
        sd_bus* bus = nullptr;
        sd_bus_new(&bus);
        int caller = accept(_listening, nullptr, nullptr);
        sd_bus_set_fd(bus, caller, caller);
        sd_bus_set_server(bus, 1, {});
        sd_bus_set_anonymous(bus, 1);
        std::string heard;
        sd_bus_add_filter(bus, nullptr, &SmallDesktop::Answer, &heard);
        sd_bus_start(bus);
        int done = 0;
        // A negative result means that the connection has ended. Zero means nothing is left to do,
        // and then at most 5 seconds are spent waiting, so a silent caller can't hang the test.
        while ((done = sd_bus_process(bus, nullptr)) >= 0)
            if (done == 0 && sd_bus_wait(bus, 5'000'000) <= 0) break;
        sd_bus_close_unref(bus);
        return heard;
    }

private:
    static int Answer(sd_bus_message* message, void* heard, sd_bus_error*) {
        // A bus client says Hello before anything else and needs a unique name in return.
        if (sd_bus_message_is_method_call(message, nullptr, "Hello"))
            return sd_bus_reply_method_return(message, "s", ":1.1");
        uint32_t replaced = 0;
        const char *program = "", *icon = "", *title = "", *text = "";
        // Reads only the leading arguments. A message of another shape is passed on unanswered
        // with 0.
        if (sd_bus_message_read(message, "susss", &program, &replaced, &icon, &title, &text) < 0) return 0;
        *static_cast<std::string*>(heard) = fmt::format("{}: {} / {}", program, title, text);
        return sd_bus_reply_method_return(message, "u", 7);
    }

    // The order of these members matters, since the path is made from the folder.
    TemporaryFolder _folder;
    std::string _path = _folder / "bus";
    int _listening;
};

} // namespace

TEST(DesktopNotices, AreShownByTheDesktopIfThereIsOne) {
    DeviceNotification notice{.Title = "Доброе утро", .Text = "<3 & more"};
    {
        SmallDesktop desktop;
        // Show needs its answer while it runs, so the desktop must serve on another thread. The
        // future is declared after the desktop and therefore waits for that thread before the
        // socket is closed.
        auto heard = std::async(std::launch::async, [&] { return desktop.Serve(); });
        EXPECT_EQ(DesktopNotices::Show(notice, {}), 7U);
        EXPECT_EQ(heard.get(), "Plumvale: Доброе утро / <3 & more");
    }
    setenv("DBUS_SESSION_BUS_ADDRESS", "unix:path=/nowhere", 1);
    EXPECT_EQ(DesktopNotices::Show(notice, {}), std::nullopt);
    unsetenv("DBUS_SESSION_BUS_ADDRESS");
}

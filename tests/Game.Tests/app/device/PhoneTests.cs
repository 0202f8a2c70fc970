/*
 * Puts a Phone in the place of the desktop host and checks what the game tells it. Messages come
 * in from two sides: Notify or Send speak for the machine, Hear for the server. What goes out is
 * read in two places: phone.Asked holds the calls to the machine as text, and Asked() gives the
 * names of the requests to the server and forgets them.
 */
using Felthaven.Engine.Services.Host;
using Felthaven.Game.Tests.State;

namespace Felthaven.Game.Tests.App.Device;

/// <summary>A machine that can do all that a desktop can't.</summary>
public sealed class PhoneTests : StateTest
{
    const int Diamonds = 20;

    readonly Phone phone = new();

    /// <summary>
    /// The base constructor has run by now, so calls made to the host before this point aren't in
    /// the phone's list.
    /// </summary>
    public PhoneTests() => Stage.Host = phone;

    [Fact]
    public void The_shop_shows_the_prices_that_the_store_names()
    {
        ShopProducts shop = ShopProducts.Instant;
        // The two lists belong together by position: 20 is "small" and 21 is "large". Both names
        // go to the store at once.
        Hear(new rs_inapp_sale_data { shopIndex = [Diamonds, 21], pid = ["small", "large"] });
        // The price is kept as the store wrote it, with its comma and sign, and isn't read as a
        // number. "large" has no answer yet, so its price is empty and the check below asks the
        // store for it again, without asking the server for the list.
        Notify("ZVRAndroid_GetInAppItemDetailInfo", "small&4,99 €&EUR&Diamonds");
        Assert.Equal(("4,99 €", ""), (shop.GetInAppItemPrice(Diamonds), shop.GetInAppItemPrice(21)));
        Assert.Equal(["AddRegisteredInAppItemCode small", "AddRegisteredInAppItemCode large"], phone.Asked);
        phone.Asked.Clear();
        shop.CheckInAppItemCode();
        Assert.Contains("AddRegisteredInAppItemCode large", phone.Asked);
        Assert.DoesNotContain(nameof(rq_inapp_sale_data), Asked());
    }

    [Fact]
    public void Notices_are_registered_with_the_login_and_then_follow_the_switch()
    {
        NetworkSession session = NetworkSession.Instant;
        // The machine hasn't named an id yet, so there is nothing to register and no request goes
        // out.
        session.ChangePushAlarmSetting(true);
        Assert.Empty(Asked());
        session.Disconnect();
        Run(0.02);
        // The id arrives while there is no connection. It has to be kept until the login has
        // succeeded, which is when it is sent.
        Notify("ZVRAndroid_NotifyPushAlarmState", "id");
        session.Connect();
        Run(0.02);
        // Drops the requests made on connecting, so that those after the login stand alone.
        Asked();
        State.Option.PushNotificationOn = true;
        Hear(new rs_login { result = 1, userSerial = Me });
        Assert.Equal("id", Request<rq_register_push>().registeredId);
        Asked();
        session.ChangePushAlarmSetting(false);
        session.ChangePushAlarmSetting(true);
        Assert.Equal([nameof(rq_unregister_push), nameof(rq_register_push)], Asked());
    }

    [Theory]
    [InlineData(ZVRAndroidManager.SNS_SHARELINK_TYPE.KakaoLink, "Open_KakaoLink ", 6, "action=inviteinstall&param=link&userkey=1001")]
    [InlineData(
        ZVRAndroidManager.SNS_SHARELINK_TYPE.Twitter, "Open_SNS_ShareLink twitter|", 4, "action=shareinstall&param=link&userkey=1001")]
    [InlineData(
        ZVRAndroidManager.SNS_SHARELINK_TYPE.GooglePlus, "Open_SNS_ShareLink google+|", 4, "action=shareinstall&param=link&userkey=1001")]
    public void An_invitation_names_its_sender(ZVRAndroidManager.SNS_SHARELINK_TYPE type, string begin, int parts, string end)
    {
        ZVRAndroidManager.Instance.Open_SNS_ShareLink(type, "link", "Anna");
        string call = Assert.Single(phone.Asked);
        Assert.StartsWith(begin, call);
        Assert.EndsWith(end, call);
        Assert.Contains("Anna", call);
        // Phone joins the arguments with "|", so the number of parts reveals a lost or an
        // additional one.
        Assert.Equal(parts, call.Split('|').Length);
    }

    [Theory]
    [InlineData("""{"OldState":1,"CurrState":0}""", false)]
    [InlineData("""{"OldState":0,"CurrState":1}""", true)]
    [InlineData("""{"OldState":0}""", true)]
    [InlineData("[]", true)]
    [InlineData("", true)]
    public void A_machine_that_lost_its_network_has_lost_its_server(string report, bool stays)
    {
        // Only a report that clearly says CurrState 0 cuts the connection. One without that field,
        // of another shape or empty is passed over.
        AppInstance.Instant.Object.Send("NativeNetstatusChange", report);
        Run(0.02);
        Assert.Equal(stays, NetworkSession.isConnected);
    }

    [Fact]
    public void Reminders_are_set_when_the_player_leaves_and_cancelled_on_return()
    {
        ChestModel.Instant.AddTimeEvent(new rs_time_event { timeEventIndex = ChestModel.timeTableFreeChestIndex, remainTime = 3600 });
        State.Option.PushNotificationOn = true;
        Run(0.3);
        // Leaving sets two alarms, and returning cancels them all. Their numbers go on counting,
        // so the second departure uses 3 and 4 instead of 1 and 2. With the switch off, the last
        // pause adds nothing.
        foreach (bool leaves in new[] { true, false, true }) Stage.Pause(leaves);
        State.Option.PushNotificationOn = false;
        Stage.Pause(true);
        // Only the number and the delay are compared. The chest has 3600 seconds left but its
        // alarm is set for 4199, so it rings 599 seconds after that; the other one comes after
        // 86400 seconds, a day.
        Assert.Equal(
            ["SetLocalAlarm 1|4199", "SetLocalAlarm 2|86400", "CancelAllLocalAlarms ", "SetLocalAlarm 3|4199", "SetLocalAlarm 4|86400"],
            phone.Asked.Select(static call => string.Join('|', call.Split('|').Take(2))));
    }

    [Theory]
    [InlineData(4, "")]
    [InlineData(25, "5 10 20")]
    public void The_games_service_hears_how_far_the_player_has_come(int level, string reached)
    {
        Hear(new rs_user_update { lv = level });
        // Nothing is sent before the player has signed in. The same level reported again
        // afterwards brings all steps reached so far, not just the latest: 5, 10 and 20 for level
        // 25. Level 4 reaches none, but its score is still submitted.
        Assert.Empty(phone.Asked);
        phone.IsSigned = true;
        Hear(new rs_user_update { lv = level });
        Assert.Equal(
        [
            .. reached.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(static at => $"GPGUnlockAchievement felthaven.level.{at}"),
            $"GPGSubmitLeaderBoardScore felthaven.level|{level}",
        ],
            phone.Asked);
    }

    [Fact]
    public void Statistics_record_events_even_if_advertisers_may_not_hear_of_them()
    {
        // With 0 the advertising call stays away while the statistics still get their event. Two
        // level-ups in a row bring just one.
        PAM.ParseConfigText("ENABLE_ADWARE\t0");
        Hear(new rs_level_up { level = 3 }, new rs_level_up { level = 4 });
        Assert.Equal(["Firebase_SendLogEvent level_up|0"], phone.Asked);
        PAM.ParseConfigText("ENABLE_ADWARE\t1");
        phone.Asked.Clear();
        // The cost is held in hundredths, so 499 is reported as 4.99.
        NetworkSession.Instant.inappCost = 499;
        Hear(new rs_confirm_inapp_google());
        Assert.Equal(["AdWordsConversionReporter ||4.99|True", "Firebase_SendLogEvent ecommerce_purchase|0"], phone.Asked[^2..]);
    }

    [Fact]
    public void The_link_that_led_the_player_to_the_game_counts_once()
    {
        Notify("ZVRAndroid_NotifyInstallReferrer", "source&key&medium&campaign");
        // With three parts instead of four this link is ignored, and the key from the referrer
        // stays.
        Notify("ZVRAndroid_NotifyCustomUrl", "source&other&medium");
        Assert.Equal("key", State.linkKeyValue);
        // The server's answer clears the key and makes the machine forget the referrer, so neither
        // can be counted again.
        Hear(new rs_set_installlink());
        Assert.Equal("", State.linkKeyValue);
        Assert.Equal(["ResetInstallRefereer "], phone.Asked);
    }

    static void Notify(string operation, string payload) => Assert.True(ZVRAndroidManager.Instance.Object.Send(operation, payload));

    sealed class Phone : NativeHost
    {
        public List<string> Asked { get; } = [];

        public bool IsSigned { get; set; }

        public override bool Can(string method) => true;

        /// <summary>
        /// Can says yes to everything, but of the flags just GPGIsSigned can be true, and only once
        /// a test has set IsSigned.
        /// </summary>
        public override bool AskFlag(string method, params ReadOnlySpan<object> arguments) => method == "GPGIsSigned" && IsSigned;

        /// <summary>
        /// The space after the name is there even without arguments, which is why expected texts
        /// such as "CancelAllLocalAlarms " end in one.
        /// </summary>
        public override void Call(string method, params ReadOnlySpan<object> arguments) =>
            Asked.Add($"{method} {string.Join("|", arguments.ToArray())}");
    }
}

/*
 * Plays through login calendars and chests and checks that each gift is paid once and as shown.
 * TogetherTest provides the server, the clients and a clock that Run, Sleep and Until move on. For
 * chests, BeginCount takes a snapshot of what the player owns and subscribes CountCards, which
 * adds up the prizes of every opened chest; Difference then compares the growth since the snapshot
 * with that sum. BeginCount therefore has to run before the first chest is opened. The snapshot
 * and the sum are static and are replaced by each BeginCount.
 */
using Felthaven.Game.Rewards.Chest;
using Felthaven.Game.Rewards.Daily;
using Felthaven.Game.Rewards.Levels;

namespace Felthaven.Game.Tests.Together.Menus;

/// <summary>A player comes back each day and collects her gifts.</summary>
public sealed class LoginGiftTests : TogetherTest
{
    const string Ok = Say.Ok, NoVideo = Say.ThereIsNoVideoRightNow;

    /// <summary>
    /// What she owned at the last BeginCount, and what the cards have shown since then. A missing
    /// key counts as 0.
    /// </summary>
    static Dictionary<(ObtainedKind Kind, int Index), long> before = [], shown = [];

    [Fact]
    public void A_week_brings_its_stamps_chests_and_levels_and_a_missing_video_takes_nothing()
    {
        Server.RunCommand("logingifts on");
        Client anna = EnterLobby("Anna");
        for (int day = 1; day <= 7; day++)
        {
            Until("the gifts for new players greet her", () => anna.Ask(Greeting) == (int)LoginBonusType.EVENT_NEW);
            // On day 2 she doesn't press the button again, and the next calendar follows all the same.
            TakeStamp(anna, pressesOn: day != 2);
            // Which of the two calendars comes depends on the month, so either will do.
            Until("the month follows", () => anna.Ask(Greeting) is (int)LoginBonusType.ODD or (int)LoginBonusType.EVEN);
            if (day == 2)
            {
                // This Enter was still meant for the first calendar.
                anna.Do(static () => Seat.Hand.Hit(Key.Enter));
                Run(1);
                // The second calendar is still to be collected, so the late Enter hasn't taken its
                // stamp.
                Assert.True(anna.Ask(IsDue));
            }

            TakeStamp(anna);
            Until("the lobby is free", () =>
            {
                // On some days a notice about the clubs' season has to be closed, too.
                anna.Do(static () => UIControllerManager.Find("ClubRoomBattleNoticePopup")?.HideView());
                return anna.Ask(Greeting) == 0 && anna.Ask(static () => BackButtonManager.Instant.ActivePopups.Count == 0);
            });
            Run(1);

            // Comes before the chest is taken: the same day's chest must still be there after two
            // failures.
            if (day == 3) FailWithoutVideo(anna);
            TakeChest(anna);
            // The last day ends in the lobby, without another night, because LevelUpAfterMatch
            // starts from there.
            if (day == 7) break;
            Sleep(hours: 24);
            anna.Do(Seat.StartAgain);
            ReachLobby(anna);
        }

        Assert.Equal(7, anna.Ask(StampsThisMonth));
        LevelUpAfterMatch(anna);
    }

    [Theory, InlineData(8001), InlineData(8002), InlineData(8003), InlineData(8004), InlineData(8005)]
    public void A_player_gets_exactly_what_the_cards_of_a_chest_show(int box)
    {
        // The count begins before the server hands out the chests, so that whatever they bring
        // lies between the two snapshots.
        Client anna = EnterLobby("Anna");
        anna.Do(BeginCount);
        Server.RunCommand($"box {anna.Ask(Seat.Account)} {box} 200");
        Until("the chests are there", () => anna.Ask(BoxesOf, box) > 0);
        Run(0.5);
        // The number is read once, and one request is sent for each chest without waiting for the
        // answers. Reading it again in the loop would mix in chests that are already open.
        for (int left = anna.Ask(BoxesOf, box); left > 0; left--) anna.Do(OpenBox, box);
        Until("all are open", () => anna.Ask(BoxesOf, box) == 0);
        Run(0.5);
        Assert.Equal("", anna.Ask(Difference));
    }

    [Fact]
    public void A_gift_is_paid_once_if_its_answer_is_lost_with_the_connection()
    {
        Server.RunCommand("logingifts on");
        Client anna = EnterLobby("Anna");
        Until("the gifts for new players greet her", () => anna.Ask(Greeting) == (int)LoginBonusType.EVENT_NEW);
        Run(0.5);
        // This local hides the static field of the same name; the test compares only gold and
        // needs no BeginCount.
        long before = anna.Ask(Gold);
        // The order matters: the wire is mute before the press, so the request goes out but its
        // answer never reaches her. It may speak again only after the cut, or the answer could
        // still slip through.
        WireOf(anna).IsMute = true;
        anna.Do(static () => Seat.Hand.Press("Collect"));
        Run(0.5);
        WireOf(anna).Cut();
        WireOf(anna).IsMute = false;
        Until("she is asked to connect again", () => anna.Ask(Seat.Reads, Ok));
        Run(0.5);
        anna.Do(static () => Seat.Press(Ok));
        Until("the month follows", () => anna.Ask(Greeting) is (int)LoginBonusType.ODD or (int)LoginBonusType.EVEN, seconds: 30);
        // Row 1 holds the gold of the first stamp. Had the repeated login paid again, the
        // difference would be twice as large.
        Assert.Equal(
            anna.Ask(static () => (long)TableUtil.Find<BS_ATTENDANCE_EVENT>(1)!.Attendance_Reward_Param1), anna.Ask(Gold) - before);
    }

    [Fact]
    public void A_chest_that_waits_for_the_login_opens_on_the_home_screen()
    {
        Client anna = EnterLobby("Anna");
        // She is cut off before the chest is given, so she can learn of it only through the next
        // login.
        WireOf(anna).Cut();
        Server.RunCommand($"box {anna.Ask(Seat.Account)} {ChestModel.boxTableWinChestIndex} 1");
        anna.Do(Seat.StartAgain);
        ReachLobby(anna);
        Until("the chest is there", () => anna.Ask(SeesChest));
    }

    [Fact]
    public void A_player_who_is_here_at_midnight_gets_the_new_gifts_on_the_home_screen()
    {
        // Sleep counts in hours: 15 less a sixtieth is 14 hours and 59 minutes, which leaves one
        // minute until midnight for the login and both calendars.
        const double HoursToMidnight = 15, Minute = 1 / 60.0;
        Server.RunCommand("logingifts on");
        Sleep(HoursToMidnight - Minute);
        Client anna = EnterLobby("Anna");
        for (int kinds = 0; kinds < 2; kinds++)
        {
            // Asking for a due stamp as well keeps the second round from pressing on the first
            // calendar, which may still be visible while it closes.
            Until("gifts greet her", () => anna.Ask(Greeting) != 0 && anna.Ask(IsDue));
            TakeStamp(anna);
        }

        Until("the lobby is free", () => anna.Ask(Greeting) == 0);
        Run(1);
        anna.Do(static () => Seat.Hand.Press("Play"));
        Until("she chooses a room", () => anna.Ask(Seat.SeesRooms));
        // Until this is true she stays at the choice of rooms, so that the day changes while she
        // is away from the home screen.
        Until("a new day has begun", () => anna.Ask(static () => NetData.Instant.LoginBonusData.Verify), seconds: 60);
        anna.Do(static () => Seat.Hand.Hit(Key.Escape));
        Until("its gifts greet her", () => anna.Ask(Greeting) == (int)LoginBonusType.EVENT_NEW);
        TakeStamp(anna);
    }

    /// <summary>
    /// Takes the stamp of the calendar on the screen with up to three presses: the first collects,
    /// the second follows at once and must do nothing, and the third closes the calendar. Without
    /// the third it has to close by itself. The callers wait for what comes next.
    /// </summary>
    void TakeStamp(Client anna, bool pressesOn = true)
    {
        Run(0.5);
        // Kept to prove after the early second press that the same calendar is still there.
        int kind = anna.Ask(Greeting);
        anna.Do(static () => Seat.Hand.Press("Collect"));
        Until("the stamp is on it", () => !anna.Ask(IsDue));
        // A double click must not close the calendar before the stamp has been seen.
        anna.Do(static () => Seat.Hand.Press("Collect"));
        Assert.Equal(kind, anna.Ask(Greeting));
        Run(0.6);
        if (pressesOn) anna.Do(static () => Seat.Hand.Press("Collect"));
    }

    /// <summary>
    /// Tries for the chest twice while no video can be had. The second round shows that the first
    /// failure hasn't blocked the button. The videos are switched back at the end, or TakeChest
    /// would fail as well.
    /// </summary>
    void FailWithoutVideo(Client anna)
    {
        anna.Do(static () => DevelopData.Instant.Videos = DevelopData.VideoTypes.Missing);
        for (int i = 0; i < 2; i++)
        {
            anna.Do(static () => Seat.Hand.Press("Gifts"));
            Until("she reads that there is no video", () => anna.Ask(Seat.Reads, NoVideo));
            // For a moment the card ignores further presses.
            Run(4);
        }

        anna.Do(static () => DevelopData.Instant.Videos = DevelopData.VideoTypes.Watched);
    }

    /// <summary>
    /// Opens the daily chest and compares cards and account. Escape is pressed while the chest is
    /// being shown; it must leave the pop-up open with a visible card for each prize, and only OK
    /// closes it.
    /// </summary>
    void TakeChest(Client anna)
    {
        anna.Do(BeginCount);
        anna.Do(static () => Seat.Hand.Press("Gifts"));
        Until("the chest is there", () => anna.Ask(SeesChest));
        Run(0.5);
        anna.Do(static () => Seat.Hand.Hit(Key.Escape));
        Run(0.1);
        Assert.Equal("", anna.Ask(Difference));
        Assert.True(anna.Ask(static () =>
            Stage.FindAll<PrizeCard>().Count(static card => card.ActiveAndEnabled) == ChestModel.Instant.chestRewards.Count));
        anna.Do(static () => Seat.Press(Ok));
        Until("it has closed", () => anna.Ask(static () => BackButtonManager.Instant.ActivePopups.Count == 0));
    }

    /// <summary>
    /// Needs a free lobby to start from. The level rises while she sits at the table, and the
    /// congratulation has to appear once she is back in the lobby.
    /// </summary>
    void LevelUpAfterMatch(Client anna)
    {
        anna.Do(Seat.TakeTime);
        anna.Do(Seat.Practise);
        Until("she is at the table", () => anna.Ask(Seat.Scene) == "GameScene");
        Server.RunCommand($"levelup {anna.Ask(Seat.Account)}");
        Run(1);
        anna.Do(static () => KWSceneManager.Instant.ChangeScene(KWSceneManager.SceneType.LobbyScene2));
        Until("she is congratulated", () =>
            anna.Ask(static () => UIControllerManager.Find<LevelUpPopupController>() is { IsActive: true }));
        Run(1);
        anna.Do(static () => Seat.Press(Ok));
        Until("the home screen is back", () =>
            anna.Ask(static () => UIControllerManager.Find<MainLobbyController>() is { IsActive: true }));
    }

    /// <summary>Kind of the login rewards that lie over the lobby; 0 for none.</summary>
    static int Greeting() => UIControllerManager.Find<LoginBonusAniController>() is { IsActive: true } gifts ? (int)gifts.Shown : 0;

    static bool SeesChest() => UIControllerManager.Find<ObtainChestFullPopupController>()!.IsActive;

    /// <summary>
    /// The button keeps its name after the stamp, so that Press still finds it, but its text
    /// changes. Only the text tells whether the stamp is still to be taken.
    /// </summary>
    static bool IsDue() =>
        Stage.FindAll<MenuButton>().Any(static button => button.Name == "Collect" && button.Text == Texts.Get(Say.Collect));

    static int StampsThisMonth()
    {
        LoginBonusCheckData stamps = NetData.Instant.LoginBonusData;
        return stamps.GetReceivedCount(stamps.IndexOfTypeForceMonth);
    }

    static long Gold() => UIDefine.GetProfileMoneyAmount(ServerMoneyType.Gold);

    /// <summary>
    /// A kind of chest that she doesn't have yields 0, so this can be asked before the first one
    /// arrives.
    /// </summary>
    static int BoxesOf(int box) => ChestModel.Instant.GetChestUnit(box)?.boxAmount ?? 0;

    /// <summary>
    /// Needs at least one chest of this kind, since the serial comes from its entry in the model.
    /// </summary>
    static void OpenBox(int box) => NetworkSession.Instant.On_rq_open_box(ChestModel.Instant.GetChestUnit(box)!.boxSerial);

    static void BeginCount()
    {
        (before, shown) = (Owned(), []);
        // Removed before it is added: a test calls this once a day, and a second subscription
        // would count each card twice.
        NetworkSession.Instant.NetworkEvent.rs_open_box_event -= CountCards;
        NetworkSession.Instant.NetworkEvent.rs_open_box_event += CountCards;
    }

    /// <summary>
    /// Takes the prizes from the chest model and not from the message, so the model has to hold
    /// this chest's prizes by the time the event is raised. They are added up, as the same thing
    /// may come from many chests.
    /// </summary>
    static void CountCards(rs_open_box message)
    {
        foreach (ObtainedItem prize in ChestModel.Instant.chestRewards)
        {
            // A card needs a label of at least four characters. An amount such as "x50" has only
            // three and doesn't count as a name.
            if (!new PrizeCard().Show(prize).Object.GetAllInChildren<Label>(inactiveToo: true).Any(static label => label.Text.Length > 3))
                Assert.Fail($"{prize} has an empty card.");
            // For a character the pieces are what the account gains, so Value isn't used.
            shown[(prize.Kind, prize.Index)] = shown.GetValueOrDefault((prize.Kind, prize.Index))
                + (prize.Kind == ObtainedKind.Character ? prize.Pieces : prize.Value);
        }
    }

    /// <summary>
    /// Lists whatever grew by another amount than the cards showed; empty if all agree. The keys of
    /// all three dictionaries are joined, so a thing that was only shown, or only received, is
    /// found too. Gold that rises from 100 to 150 with 40 on the cards gives "50 but 40".
    /// </summary>
    static string Difference()
    {
        var now = Owned();
        return string.Join(", ", now.Keys.Union(before.Keys).Union(shown.Keys)
            .Where(thing => now.GetValueOrDefault(thing) - before.GetValueOrDefault(thing) != shown.GetValueOrDefault(thing))
            .Select(thing =>
                $"{thing}: {now.GetValueOrDefault(thing) - before.GetValueOrDefault(thing)} but {shown.GetValueOrDefault(thing)}"));
    }

    /// <summary>
    /// Takes a new snapshot from the client's models. A character's levels are turned back into
    /// pieces: if a level takes 10, then 8 pieces at level 1 are 18, and 5 more make level 2 with 3
    /// left, which is 23. The growth is 5, as on the card, although the count of loose pieces has
    /// fallen.
    /// </summary>
    static Dictionary<(ObtainedKind Kind, int Index), long> Owned()
    {
        Dictionary<(ObtainedKind Kind, int Index), long> all = [];
        foreach (ServerMoneyType money in new[] { ServerMoneyType.Gold, ServerMoneyType.Diamond, ServerMoneyType.Crystal })
            all[(ObtainedKind.Money, (int)money)] = UIDefine.GetProfileMoneyAmount(money);
        foreach ((int index, MaterialData material) in InventoryModel.MyMaterialsIndex)
            all[(ObtainedKind.Material, index)] = material.Count;
        foreach (CuePieceData pieces in CueModel.MyCuePiecesSerial.Values) all[(ObtainedKind.CuePiece, pieces.Index)] = pieces.CurrAmount;
        // Counts the pieces that have become levels, too.
        foreach (CharacterData_Global character in CharacterModel_Global.Instant.myCharacterData.Values)
            all[(ObtainedKind.Character, character.charIndex)] = character.pieceCount + (character.charLevel * character.pieceMaxCount);
        return all;
    }
}

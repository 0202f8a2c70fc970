/*
 * Saves shots from a running match and from made-up records, then checks their text form, how
 * damaged ones are refused, and how the lobby lists and replays them. Shot builds a complete
 * record without playing, and SharedRecordTests uses it too. Pull and Save act as a player does at
 * the table, while OpenMyShots leads from the home screen to the list. Records go through
 * ShotRecordManager, which keeps them in the preferences under ShotRecord and an index, so they
 * outlast a Restart.
 */
using Felthaven.Game.Tests.Match;

namespace Felthaven.Game.Tests.Shots;

/// <summary>Saved shots: saving them during a match, their form in the preferences, and their list in the lobby.</summary>
public sealed class ShotRecordTests : PracticeTest
{
    const string Saved = Say.Form.ThisShotIsSaved, SavedBefore = Say.Form.YourLastShotIsSaved,
        SavedAlready = Say.YourLastShotIsSavedAlready, Nothing = Say.ThereIsNoShotToSave,
        Full = Say.Form.YouCanKeepShotsPleaseDelete, Damaged = Say.ThisShotIsDamagedAndCant;

    readonly Hand hand;

    /// <summary>
    /// Creates the hand here and not in a field initialiser, since the stage only begins in the base class's constructor.
    /// </summary>
    public ShotRecordTests() => hand = new Hand();

    static ShotRecordManager Records => ShotRecordManager.Instant;

    [Fact]
    public void The_menu_saves_the_current_shot_or_the_one_before_but_each_only_once()
    {
        OpenPractice();
        // Before the first stroke there is no shot to save.
        Save(Nothing);
        Pull();
        // Saved while the balls still roll. The same shot is then refused twice, once during the
        // shot and once after it has ended.
        Save(Saved);
        Save(SavedAlready);
        hand.Until("the next turn", static () => MatchHelper.GetMatchState() == MatchState.ShotWait, 60);
        Save(SavedAlready);
        Pull();
        hand.Until("another turn", static () => MatchHelper.GetMatchState() == MatchState.ShotWait, 60);
        // The second shot was not saved while it ran, so in the next turn it is saved as the last
        // shot.
        Save(SavedBefore);
        Assert.Equal(2, Records.ShotRecordCurrentCount);
        while (Records.ShotRecordCurrentCount < PAM.Instant.ShotRecordMaxCount) Records.Keep(Shot("Mika"), isCurrShotRecord: true);
        // The last shot is saved already, yet the answer is that the store is full: that check
        // comes before the one for a repeated shot.
        Save(Full);
        Records.RemoveShotRecord(0);
        Restart();
        GameStart.SetUp();
        Assert.Equal(PAM.Instant.ShotRecordMaxCount - 1, Records.ShotRecordCurrentCount);
        // Names count from 0, and removing index 0 took away ShotClip0. Names don't change when
        // records move up, so index 0 now holds ShotClip1.
        Assert.Equal("ShotClip1", Records.GetShotRecordRootNode(0)!["record_name"].Text);
        Records.Keep(Shot("Mika"), isCurrShotRecord: true);
        // A new record carries on the numbering after the restart and does not take the free 0
        // again, so each index holds a name one higher than itself.
        Assert.Equal("ShotClip10", Records.GetShotRecordRootNode(9)!["record_name"].Text);
    }

    [Fact]
    public void Only_the_shooters_own_events_belong_to_a_shot()
    {
        OpenPractice();
        // Read before the stroke, while the turn certainly belongs to the player who is about to
        // shoot.
        long shooter = Frame.GetCurrTurnSerialID;
        Pull();
        KeepShotAfterEvent events = Records.keepShot.currShot!.shotAfterEvent;
        // From here on, events of the shooter alternate with events of another player, shooter +
        // 1, which must leave no trace in the record.
        Frame.SetScore(shooter, 2);
        Frame.SetScore(shooter + 1, 5);
        Records.SaveLuckyGauge(shooter + 1, 30);
        Records.SaveCharSkill(shooter, [3102, 0, 3105, 1, 2], [1, 1, 1, 1, 1], [5, 1, 3, 1, 1]);
        Records.SaveLuckyItem([1, 2], [1101, 0], [1, 300]);
        // The score is the shooter's 2 and not the other player's 5. The gauge is still -1, which
        // means that nothing was noted, since the 30 was not the shooter's either.
        Assert.Equal((new(shooter, 2), -1), (events.scoreEvent, events.afterLuckyGauge));
        Records.Keep(Records.keepShot, isCurrShotRecord: true);
        KeepShotAfterEvent read = KeepShot.Read(Records.GetShotRecordRootNode(0))!.currShot!.shotAfterEvent;
        // Five skills were given and the count stays 5 after reading, but Characters holds just
        // the first three.
        Assert.Equal((events.scoreEvent, 5), (read.scoreEvent, read.skillEvent!.Count));
        Assert.Equal([3102, 0, 3105], read.skillEvent.Characters);
        Assert.Equal([1, 300], read.itemEvent!.Amounts);
    }

    /// <summary>Players' machines hold records in this form.</summary>
    [Fact]
    public void Records_keep_their_form()
    {
        GameStart.SetUp();
        // Quotes, commas and colons also separate the parts of a record, so a name with them shows
        // whether names are escaped.
        const string Name = "a\"b,c:d";
        // The first coordinate is small enough to be written with an exponent, as 1E-05, which is
        // part of the form checked below.
        KeepShot shot = Shot(Name, new Vect(0.00001, -0.5, 0.028575));
        string text = $"{{\n{shot.MakeJsonRecord(isCurrShotRecord: true, 7)}\n}}";
        RecordNode record = RecordNode.Read(text)!;
        Assert.StartsWith("{\n\n\"record_name\" : \"ShotClip7\",\n\"record_create_time\" : \"", text, StringComparison.Ordinal);
        // Each part spans the seam between two sections, with its line breaks and tabs, so a
        // change in order, spacing or brackets is noticed as well as one in a name.
        foreach (string part in (ReadOnlySpan<string>)
            [
                "\"record_vid\" : null,\n\"naver_cafe\" : 0,\n",
                "\",\n\n\"match\" : {\n\n\t\"my_serial_id\" : 5000000000,\n",
                "\n\t\"break_cue_ball\" : True\n},\n\"players\" : [\n{\n\t\"serial_id\" : 5000000000,\n",
                "\n}\n],\n\"balls\" : [\n{\n\t\"pos\" : [1E-05, -0.5, 0.028575],\n\t\"rot\" : [",
                "\n}\n],\n\"shot\" : {\n\n\t\"cue_ball_index\" : 0,\n",
                "\n},\n\"event\" : {\n\n\t\"event_lucky_gauge\" : -1,\n",
            ])
        {
            Assert.Contains(part, text, StringComparison.Ordinal);
        }

        Assert.EndsWith("\n\t\"event_end\" : True\n}\n}", text, StringComparison.Ordinal);

        // A parsed record is written in another, compact form: no line breaks, and numbers in
        // quotes. Both forms have to be readable.
        record.Set("record_name", "Mine");
        Assert.StartsWith("{\"record_name\":\"Mine\", \"record_create_time\":\"", record.ToString(), StringComparison.Ordinal);
        Assert.Contains("\"pos\":[ \"1E-05\", \"-0.5\", \"0.028575\" ], ", record.ToString(), StringComparison.Ordinal);
        KeepShot read = KeepShot.Read(RecordNode.Read(record.ToString()))!;
        // The name has now been written and read twice. The fee of 3,000,000,000 is larger than an
        // int can hold, so it also shows that the number is kept as a long or wider.
        Assert.Equal((Name, Name, 3_000_000_000), (read.ownerNickName, read.currShot!.players[0].nickName, read.matchEntryFee));
    }

    /// <summary>
    /// Each row swaps one piece of the text for a wrong one. The empty string in the first row
    /// means that the text is cut off where the piece begins.
    /// </summary>
    [Theory]
    [InlineData("\"event\"", "")]
    [InlineData("\"cue_power\" : 0.5", "\"cue_power\" : 1.5")]
    [InlineData("\"cue_power\" : 0.5", "\"cue_power\" : NaN")]
    [InlineData("\"cue_ball_index\" : 0", "\"cue_ball_index\" : 9")]
    [InlineData("\"nr\" : 3", "\"nr\" : 300")]
    [InlineData("\"pos\" : [-0", "\"pos\" : [-1E+300")]
    [InlineData("\"balls\"", "\"bells\"")]
    [InlineData("\"shot\"", "\"shut\"")]
    [InlineData("\"players\"", "\"plovers\"")]
    [InlineData("\"game_mode\" : 0", "\"game_mode\" : 77")]
    [InlineData("\"match_type\" : 1", "\"match_type\" : 7")]
    [InlineData("\"tot_match_time\" : 0", "\"tot_match_time\" : -1")]
    [InlineData("\"exact\" : \"", "\"exact\" : \"AAAA")]
    public void Damaged_records_are_refused_whole(string right, string wrong)
    {
        GameStart.SetUp();
        string text = $"{{\n{Shot("Mika").MakeJsonRecord(isCurrShotRecord: true, 0)}\n}}";
        // The usual numbers only count if a record has no exact ones, so those are left out.
        if (right != "\"exact\" : \"") text = text.Replace("\"exact\"", "\"other\"", StringComparison.Ordinal);
        // The record must be readable before the change, or a refusal afterwards would prove
        // nothing.
        Assert.NotNull(KeepShot.Read(RecordNode.Read(text)));
        int place = text.IndexOf(right, StringComparison.Ordinal);
        // IndexOf gives -1 if the form has changed and the piece no longer occurs; without this
        // check, such a row would change nothing or cut at a wrong place.
        Assert.True(place > 0);
        Assert.Null(KeepShot.Read(RecordNode.Read(wrong == "" ? text[..place] : text.Replace(right, wrong, StringComparison.Ordinal))));
    }

    [Fact]
    public void A_damaged_shot_can_only_be_thrown_away()
    {
        OpenPlace("home");
        hand.Run(3);
        // The text ends in the middle of the name, so there is an entry to list but no record to
        // read.
        PrefsX.SetString("ShotRecord0", "{\n\"record_name\" : \"Half");
        Records.LoadJsonRecord();
        OpenMyShots();
        hand.Run(1);
        hand.Press("Watch");
        hand.Until("the player reads it", () => hand.Sees(Damaged), 1);
        // Watching a damaged shot shows the message and must not leave the lobby.
        Assert.True(KWSceneManager.Instant.isEqualCurrent(KWSceneManager.SceneType.LobbyScene2));
        hand.Press("Delete");
        hand.Run(0.5);
        // The first press opens the question, and this one confirms it.
        hand.Press(Say.Delete);
        hand.Until("it has gone", static () => Records.ShotRecordCurrentCount == 0, 1);
    }

    [Fact]
    public void A_shot_is_named_watched_and_left_for_the_list()
    {
        OpenPlace("home");
        hand.Run(3);
        Records.Keep(Shot("Mika"), isCurrShotRecord: true);
        OpenMyShots();
        hand.Run(1);
        // The name is put into the field without leaving it, so pressing Watch has to store it
        // before the scene changes.
        hand.Find("Name")!.Object.Get<InputField>()!.Value = "The good one";
        hand.Press("Watch");
        hand.Until("one reads whose it is", () => hand.Sees("Mika") && hand.Sees(Say.Replay), 2);
        // The first Escape leaves the replay for the list, and the second, further down, leaves
        // the list for the home screen.
        hand.Hit(Key.Escape);
        hand.Until("the list is back", () => hand.Find("Watch") != null, 3);
        Assert.False(MatchHelper.isVideoReplay());
        Assert.Equal("The good one", Records.GetShotRecordRootNode(0)!["record_name"].Text);
        hand.Run(0.5);
        hand.Hit(Key.Escape);
        hand.Until("home", () => hand.Find(Say.Practice) != null, 2);
    }

    [Fact]
    public void The_list_of_shots_keeps_its_names_and_place_after_writing_and_watching()
    {
        OpenPlace("home");
        hand.Run(3);
        while (Records.ShotRecordCurrentCount < PAM.Instant.ShotRecordMaxCount) Records.Keep(Shot("Mika"), isCurrShotRecord: true);
        OpenMyShots();
        hand.Run(1);
        // A shot that the player has not named shows an empty field with the standard text, not
        // its stored name such as ShotClip0.
        Assert.Equal("", hand.Find("Name")!.Object.Get<InputField>()!.Value);
        Assert.True(hand.Sees(Say.Form.Shot));
        hand.Press("Name");
        Keys.Type("Thin");
        hand.Run(0.1);
        // A hand that selects a part of the name with the mouse also moves up a little.
        Vector2 name = Hand.OnScreen(hand.Find("Name")!.Object);
        hand.Drag(name, name + new Vector2(20, 60));
        // The drag began in the name field, so it must select text and not scroll the list, which
        // stays at its start.
        Assert.Equal(0f, hand.Find("Shots")!.Object.Get<ScrollView>()!.Progress.Y, 0.01f);
        hand.Hit(Key.Escape);
        hand.Run(1);
        // Leaving the field with Escape stores the typed name.
        Assert.Equal("Thin", Records.GetShotRecordRootNode(0)!["record_name"].Text);
        // Scrolled to the end, so that a list which merely opens at its start again would fail the
        // last check.
        hand.Find("Shots")!.Object.Get<ScrollView>()!.Progress = Vector2.One;
        hand.Run(0.5);
        hand.Press("Watch");
        // The power bar appears when the table's scene is ready; Escape is pressed only after
        // that.
        hand.Until("the replay", static () => MatchHelper.isVideoReplay() && CuePowerUI.Instant != null, 3);
        hand.Hit(Key.Escape);
        hand.Until("the list is back", () => hand.Find("Watch") != null, 3);
        hand.Run(1);
        Assert.Equal(1f, hand.Find("Shots")!.Object.Get<ScrollView>()!.Progress.Y, 0.01f);
    }

    [Fact]
    public void A_replay_shows_the_points_of_the_shot_again()
    {
        OpenPlace("home");
        hand.Run(3);
        KeepShot shot = Shot("Mika", null, PhysicGameType.GAME_3CUSHION, seats: 2);
        (shot.gameMode, shot.matchType) = (GameMode.Mode3Cushion, MatchType.OneVSOne);
        // The player starts at 3 points and the event says 4 after the shot. The replay must show
        // 3 while the balls roll and 4 when the point counts.
        shot.currShot!.players[0].SetCushionScore(3);
        shot.currShot.shotAfterEvent.scoreEvent = new(shot.currShot.players[0].serialID, 4);
        VideoReplay.Watch(shot);
        hand.Until("the balls roll", static () => MatchHelper.GetMatchState() == MatchState.Shot, 10);
        Assert.Equal(3, MatchHelper.GetPlayer(0)!.CushionScore);
        // The player may be gone once the replay ends, in which case the comparison with null is
        // false and the wait goes on.
        hand.Until("the point counts", static () => MatchHelper.GetPlayer(0)?.CushionScore == 4, 60);
    }

    /// <summary>A saved shot may need a room, cue or character that the game no longer has.</summary>
    [Theory]
    [InlineData(GameMode.Mode8Ball, MatchType.OneVSOne, 2)]
    [InlineData(GameMode.Mode9Ball, MatchType.Race, 4)]
    [InlineData(GameMode.Mode3Cushion, MatchType.Race, 4)]
    [InlineData(GameMode.Mode4Ball, MatchType.Tournament, 2)]
    public void Replays_work_even_if_their_room_cue_or_character_no_longer_exists(GameMode game, MatchType type, int players)
    {
        OpenPlace("home");
        hand.Run(3);
        KeepShot shot = Shot("Mika", null, Discipline.Of(game).Table!.Value, players);
        (shot.gameMode, shot.matchType, shot.roomIndex) = (game, type, 99_999);
        (shot.currShot!.matchData.totMatchTime, shot.currShot.matchData.currMatchTime) = (300, 100);
        Records.Keep(shot, isCurrShotRecord: true);
        // The node's compact form puts numbers in quotes without spaces, so these endings match it
        // and not the text of MakeJsonRecord. They match several keys at once, for cues and
        // characters alike.
        string record = Records.GetShotRecordRootNode(0)!.ToString()
            .Replace("_cue_index\":\"0\"", "_cue_index\":\"999999\"", StringComparison.Ordinal)
            .Replace("_char\":\"0\"", "_char\":\"999999\"", StringComparison.Ordinal);
        // The same mode as in OpenMyShots, so the replay returns to the list of shots when it
        // ends.
        GlobalGameData.Instant.videoPlayMenuMode = 2;
        VideoReplay.Watch(KeepShot.Read(RecordNode.Read(record))!);
        hand.Until("one reads whose it is", () => hand.Sees("Mika") && hand.Sees(Say.Replay), 2);
        hand.Until("the balls roll", static () => MatchHelper.GetMatchState() == MatchState.Shot, 10);
        // The match lasts 300 seconds and 100 have passed, so 200 remain; the clock comes from the
        // record and stands at that value while the balls roll.
        Assert.Equal(200, MatchHelper.RemainMatchTime());
        hand.Until("the list comes", () => hand.Find("Watch") != null, 60);
    }

    static void OpenMyShots()
    {
        GlobalGameData.Instant.videoPlayMenuMode = 2;
        MainLobbyController.LeaveFor(ReferenceManager.ShowGlobalShareShotVideoMenu);
    }

    /// <summary>
    /// Opens the pause menu, saves, and expects the answer within a second. The 4 seconds
    /// afterwards let the message go, so the next call can't mistake it for its own answer.
    /// </summary>
    void Save(string answer)
    {
        hand.Run(0.5);
        hand.Press("Button_Pause");
        hand.Run(0.5);
        hand.Press(Say.SaveThisShot);
        hand.Until(answer, () => hand.Sees(answer), 1);
        hand.Run(4);
    }

    /// <summary>
    /// Pulls the power bar from 150 down to -100 and lets go at the same place, with a frame after
    /// each report. It returns while the balls roll, so callers can save the running shot or wait
    /// for the next turn.
    /// </summary>
    static void Pull()
    {
        Run(1);
        SceneObject input = CuePowerUI.Instant!.Object.Find("PowerCueInput")!;
        foreach (float y in (ReadOnlySpan<float>)[150f, 140f, -100f])
        {
            Pointer.Report(Hand.OnScreen(input, new(0f, y)), true);
            Run(0.02);
        }

        Pointer.Report(Pointer.Position, false);
        Run(0.02);
        Assert.Equal(MatchState.Shot, MatchHelper.GetMatchState());
    }

    /// <summary>A record of a break that nobody has played.</summary>
    internal static KeepShot Shot(string name, Vect? cueBall = null, PhysicGameType game = PhysicGameType.GAME_8BALL, int seats = 1)
    {
        // Larger than an int can hold, so records are tested with serial numbers that need a long.
        // The players of further seats get the numbers after it.
        const long Serial = 5_000_000_000;
        TableWorld table = new();
        // A fixed seed without random roll gives the same layout on each call, and the cue ball
        // alone can be moved by the caller.
        table.Enter(game, 1, randomRoll: false);
        if (cueBall is { } place) table.GetCueBall().r = place;
        IEnumerable<Player> players = Enumerable.Range(0, seats)
            .Select(seat => new Player { serialID = Serial + seat, nickName = name, arrayIndex = seat });
        KeepMatchData match = new() { mySerialID = Serial, currTurnSerialID = Serial, breakCueBall = true };
        KeepShot shot = new()
        {
            matchType = MatchType.Exercise,
            ownerNickName = name,
            matchEntryFee = 3_000_000_000,
            currShot = LiveShotData.Now(table, match, players),
        };
        // The power of 0.5 is what the rows for damaged records look for as cue_power.
        shot.currShot.shotData = PlayedShot.On(table, 0.5, 8, default);
        return shot;
    }
}

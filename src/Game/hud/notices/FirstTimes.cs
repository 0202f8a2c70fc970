namespace Felthaven.Game.Hud.Notices;

/// <summary>
/// Explains each new thing at the table once, when it first appears, in a sentence on the rail. What helps with a shot is shown in the
/// player's own turn, everything else while the opponent aims.
/// </summary>
sealed class FirstTimes(HintDisplayUI banner) : Component
{
    static readonly HintDisplayUI.Spot onTheRail = new(HintDisplayUI.LeftRail);

    static readonly Lesson[] lessons =
    [
        // Players who don't know this rule lose their first match by it.
        new("FIRST_BLACK", Say.LeaveThe8ForLast, "ingame_ex_05", static () => onTheRail, static () =>
            PoolMatch.Instant is { Judge.WinningBall: PoolBalls.Black, Turn: { IsBreak: false, IsForBlack: false } }),
        new("FIRST_LAST_BALL", Say.PotThe8NowAndYouWin, "ingame_ex_09", static () => onTheRail, static () =>
            PoolMatch.Instant is { Judge.WinningBall: PoolBalls.Black, Turn.IsForBlack: true }),
        new(
            "FIRST_POCKET", Say.TheGoldenPocketPays, "ingame_ex_06", static () => onTheRail,
            static () => HoleBonusUI.Instant is { HasAny: true }),
        new(
            "FIRST_LUCK", Say.GoodShotsFillTheClover, "ingame_ex_07",
            static () => new(HintDisplayUI.LeftRail, new(-532f, 240f), 90f),
            static () => Mine is { Luck.Share: > 0f }, WhileWatching: true),
        new(
            "FIRST_POWER", Say.TheCuePullsToTheCircle, "ingame_ex_08", BesidePowerBar,
            static () => CuePowerUI.Instant is { isPowerBeginner: false, State: CuePowerUI.CuePowerState.Idle }),
    ];

    readonly List<Lesson> left = [];

    static PlayerUI? Mine => InGameUI.Instant?.GetPlayerUIComponent(0);

    protected override void OnStart()
    {
        if (GlobalGameData.Instant.givesHints && MatchHelper.hasTurnOverMatch()
            && !MatchHelper.isTutorialMode() && !MatchHelper.isVideoReplay())
            left.AddRange(lessons.Where(static lesson => !PrefsX.HasKey(lesson.Key)));
    }

    protected override void OnFrame()
    {
        if (left.Count == 0 || banner.IsBusy || !(HintDisplayUI.IsReading || HintDisplayUI.IsWatching)) return;
        foreach (Lesson lesson in left)
        {
            if (lesson.WhileWatching != HintDisplayUI.IsWatching || !lesson.IsDue()) continue;
            banner.Show(lesson.Text, lesson.Picture, lesson.Where());
            PrefsX.SetBool(lesson.Key, true);
            left.Remove(lesson);
            return;
        }
    }

    static HintDisplayUI.Spot BesidePowerBar()
    {
        Vector2 end = CuePowerUI.Instant!.End;
        return new(HintDisplayUI.LeftRail, end + new Vector2(56f, 0f), 180f);
    }

    /// <param name="Key">The setting that remembers that the player has seen the lesson.</param>
    sealed record Lesson(
        string Key, string Text, string Picture, Func<HintDisplayUI.Spot> Where, Func<bool> IsDue, bool WhileWatching = false);
}

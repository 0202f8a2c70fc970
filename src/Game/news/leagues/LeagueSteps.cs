namespace Felthaven.Game.News.Leagues;

/// <summary>The leagues as steps on a table, each higher than the last, with an aim line that leads up.</summary>
sealed class LeagueSteps : Component
{
    public const int Wide = 1144, High = 508;

    /// <summary>Middle of the cloth, measured from the middle of the pop-up.</summary>
    public static readonly Vector2 Middle = new(0f, -38f);

    public LeagueSteps() => Children =
    [
        new TableBed(Palette.EightBall, Wide, High) { At = Middle, Across = 0, Down = 6 },
        new Sprite("league_way", 728, 222) { At = new(-76f, 87f) },
        new Sprite("UI_BALL_00", 60, 60) { At = new(-480f, -34f) },
        .. TableUtil.All<BS_LEAGUE_VIP>().Select(static league => new LeagueStep(league.index)),
    ];
}

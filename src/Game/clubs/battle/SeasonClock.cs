namespace Felthaven.Game.Clubs.Battle;

/// <summary>Writes the time left in the season on a label, once a second.</summary>
sealed class SeasonClock : Component
{
    long shown = -1;

    public static Label Write(TextStyle style) =>
        new("", style with { EvenDigits = true }) { Name = "Season", Pivot = Pivot.Left, With = [new SeasonClock()] };

    protected override void OnFrame()
    {
        ClubRoomBattleModel model = ClubRoomBattleModel.Instant;
        if (!model.rankTimerStart || model.clientRankTime == shown) return;
        shown = model.clientRankTime;
        Object.Get<Label>()!.Text = RemainingTime.ParseRemainingTime(shown);
    }
}

namespace Felthaven.Game.Clubs.Battle;

/// <summary>Writes on a label how long the season lasts. The text changes with the seconds only.</summary>
sealed class SeasonClock : Component
{
    long shown = -1;

    public static Label Write(TextStyle style) => new("", style with { EvenDigits = true }) { Name = "Season", Pivot = Pivot.Left, With = [new SeasonClock()] };

    protected override void OnFrame()
    {
        ClubRoomBattleModel model = ClubRoomBattleModel.Instant;
        if (!model.rankTimerStart || model.clientRankTime == shown) return;
        shown = model.clientRankTime;
        Object.Get<Label>()!.Text = RemainingTime.ParseRemainingTime(shown);
    }
}

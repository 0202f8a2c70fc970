/*
 * Shows the final order of a race on one card, with the experience gained and, when ready, a strip
 * of rewards underneath. `Show` sizes the card for the number of racers, fills a fixed set of four
 * `RaceRow` objects, restarts the opening tween and then calls `ShowRewards`. Everything is placed
 * from the card's top edge, which depends on its height, so the height is set first.
 */
namespace Felthaven.Game.Hud.Look;

/// <summary>The result of a race: the place, points and winnings of each racer. Below it lie the player's other rewards.</summary>
public sealed class RaceResultCard : Component
{
    const int Places = 4;
    const int Wide = 780, High = 396;
    const float TitleBelowTop = 56f, FirstRow = 132f, RowStep = 66f;

    readonly Dimmer back = new() { Name = "Back", On = false };
    readonly Label title = new("", TextStyles.Title.OnChalk()) { Name = "Title", Sizing = TextSizing.Shrink, Size = (Wide - 64, 44) };
    readonly RaceRow[] rows = [.. Enumerable.Range(1, Places).Select(static place => new RaceRow(Wide - 56) { Name = $"Place{place}" })];
    readonly Label experience = new("", TextStyles.Item.OnChalk().Quiet()) { Name = "Experience", Pivot = Pivot.Right };
    readonly RewardStrip rewards = new() { CanDouble = false, On = false };
    readonly Slab notice;

    public RaceResultCard()
    {
        Name = "RaceResultCard";
        Children =
        [
            back,
            notice = new Slab(Planes.PopUp, Wide, High)
            {
                Name = "Result",
                At = new(0f, -20f),
                On = false,
                With = [new ScaleTween { From = new Vector3(0.94f, 0.94f, 1f), Duration = 0.22f, Curve = Curve.EaseOut, Enabled = false }],
                Children = [title, experience, .. rows],
            },
            rewards,
        ];
    }

    /// <param name="racers">From the first place to the last. If the player isn't among the first four, the fourth row shows them.</param>
    public void Show(string text, IReadOnlyList<Player> racers)
    {
        back.On = notice.On = true;
        title.Text = text;
        int lines = Math.Min(Places, racers.Count);
        // Takes 66 off for each missing racer: two racers give 396 - 132 = 264, and `top` becomes
        // 132.
        notice.Height = High - (int)RowStep * (Places - lines);
        float top = notice.Height / 2f;
        title.At = new(0f, top - TitleBelowTop);
        // The player has `arrayIndex` 0. If nobody in the list has it, the result is -1, which
        // neither replaces a row nor counts as a win.
        int own = racers.ToList().FindIndex(static racer => racer.arrayIndex == 0);
        for (int line = 0; line < Places; line++)
        {
            // A player at index 5 takes the last row, and since the index is passed on too, that
            // row says 6, not 4.
            int place = line == Places - 1 && own > line ? own : line;
            rows[line].At = new(0f, top - FirstRow - RowStep * line);
            rows[line].Show(place < racers.Count ? racers[place] : null, place);
        }

        notice.Object.RestartTweens();
        ShowRewards(hasWon: own == 0, top);
    }

    void ShowRewards(bool hasWon, float top)
    {
        const float FromLeft = 52f, Below = 72f;
        Matching1v1Model match = Matching1v1Model.Instant;
        // A player whom all others have left too soon gets nothing but coins.
        bool isRewarded = match.RewardReady || NetData.Instant.matchInfo.forfeitPrize == null;
        int points = (hasWon ? RoomUtils.currentGameTable?.game_RoomWinEXP : RoomUtils.currentGameTable?.game_RoomLoseEXP) ?? 0;
        experience.Text = isRewarded ? $"+{points} {Texts.Get(Say.Experience)}" : "";
        experience.At = new(Wide / 2f - 48f, top - TitleBelowTop);
        if (!match.RewardReady) return;
        // Clearing the flag uses the rewards up, so they are shown once for each time it is set.
        match.RewardReady = false;
        rewards.On = true;
        // `notice.At` is the card's centre, so -top reaches its bottom edge, and the strip lies 72
        // below that.
        rewards.At = notice.At + new Vector2(FromLeft - Wide / 2f, -top - Below);
        rewards.Show(match.RewardItems);
    }
}

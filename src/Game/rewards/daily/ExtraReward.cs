/*
 * A layer that is built once and stays off until Show fills it with prize cards, fits the plane to
 * their number and turns it on. The close button just turns it off again, so the next Show has to
 * throw away the old cards.
 */
namespace Felthaven.Game.Rewards.Daily;

/// <summary>Shows, above the calendar, the extra reward for a certain number of days in a month.</summary>
sealed class ExtraReward : Component
{
    const float Apart = 220f;
    const int MostPrizes = 4, Margin = 88;

    readonly PopUpPlane plane = new(0, 384);
    readonly Label title = new("", TextStyles.Question.OnChalk()) { At = new(0f, 144f), Sizing = TextSizing.Shrink };
    readonly SceneObject prizes = new("Prizes") { Position = new(0f, -36f, 0f) };
    readonly IconButton close = new("icon_close") { Name = "Close extra" };

    public ExtraReward()
    {
        On = false;
        With = [new Panel { Depth = 2 }];
        close.Clicked = () => On = false;
        Children = [new Dimmer(), plane, title, prizes, close];
    }

    public void Show(int days, IEnumerable<BS_ATTENDANCE> rows)
    {
        PrizeCard[] cards = [.. rows.Take(MostPrizes).Select(static row => new PrizeCard().Show(LoginDataModel.PrizeOf(row)))];
        // Centres the row: two cards stand at -110 and 110, three at -220, 0 and 220.
        for (int i = 0; i < cards.Length; i++) cards[i].At = new((i - (cards.Length - 1) / 2f) * Apart, 0f);
        prizes.DestroyChildren();
        prizes.Children = [.. cards];
        // Never narrower than for two cards: one card gives 2 * 220 + 88 = 528, four give 968.
        // Title and close button take their measures from this width, so it is set before them.
        plane.Width = Math.Max(2, cards.Length) * (int)Apart + Margin;
        title.Size = (plane.Width - Margin, 34);
        title.Text = Say.ExtraRewardForDay(days);
        close.At = new(plane.Width / 2f - 4f, 188f);
        On = true;
    }
}

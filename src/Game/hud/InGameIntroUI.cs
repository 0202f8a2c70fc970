/*
 * Fills a card with the rules of the match and shows it for a few seconds. The card is built once
 * and stays hidden until ShowGameIntroUI sets its texts and restarts its tweens. It closes through
 * Hide, called either by the end of the fade or by OnFrame at a touch or click. OnLayout places
 * time and stake by the measured width of their texts.
 */
using System.Globalization;

namespace Felthaven.Game.Hud;

/// <summary>Shows rules, time and stake of a carom match, while the balls roll to their places.</summary>
public sealed class InGameIntroUI : Component
{
    /// <summary>
    /// Stay includes the fade: it starts 3.86 seconds after the tweens restart and ends at 4.
    /// </summary>
    const float Stay = 4f, OutTime = 0.14f;
    const int Wide = 440, High = 252;

    readonly Slab card;
    readonly Label title = new("", TextStyles.LeadCard.OnChalk())
    {
        Name = "IntroTitle",
        At = new(0f, 80f),
        Sizing = TextSizing.Shrink,
        Size = (Wide - 48, 56),
    };
    readonly Label goal = new("", TextStyles.Item.OnChalk()) { Name = "IntroGoal", At = new(0f, 36f) };
    readonly Label rules = new("", TextStyles.Label.OnChalk())
    {
        Name = "IntroRules",
        At = new(0f, -18f),
        Sizing = TextSizing.Shrink,
        Size = (Wide - 64, 62),
    };
    readonly Sprite watch = new("icon_watch", 26, 26) { Colour = Palette.QuietOnChalk };
    readonly Label time = new("", TextStyles.Label.OnChalk()) { Name = "IntroTime", Pivot = Pivot.Left };
    readonly Sprite coin = new("gold_single", 26, 26);
    readonly Label stake = new("", TextStyles.Label.OnChalk()) { Name = "IntroStake", Pivot = Pivot.Left };

    public InGameIntroUI()
    {
        Name = "IntroUI";
        card = new Slab(Planes.PopUp, Wide, High)
        {
            Name = "IntroCard",
            At = new(0f, -44f),
            On = false,
            With =
            [
                new ScaleTween { From = new Vector3(0.94f, 0.94f, 1f), Duration = 0.22f, Curve = Curve.EaseOut, Enabled = false },
                new AlphaTween { From = 1f, To = 0f, Delay = Stay - OutTime, Duration = OutTime, WhenFinished = Hide, Enabled = false },
            ],
            Children = [title, goal, rules, watch, time, coin, stake],
        };
        Children = [card];
    }

    public void ShowGameIntroUI()
    {
        bool bets = MatchHelper.IsBetting();
        title.Text = Texts.Get(GlobalGameData.Instant.gameMode == GameMode.Mode4Ball ? Say.FourBall : Say.ThreeCushionAtTable);
        goal.Text = $"{Texts.Get(Say.Target)}: {MatchHelper.GetGoalScore()}{Texts.Get(Say.PointsBehindNumber)}";
        rules.Text = Cushion3Match.Rules;
        // The cast comes before the division, so a part of a minute is dropped: 630 seconds give
        // 10.
        time.Text = ((int)MatchHelper.GetTotalMatchTime() / 60).ToString(CultureInfo.InvariantCulture) + Texts.Get(Say.MinutesBehindNumber);
        stake.Text = bets ? AmountText.Times(RoomUtils.RoomScoreGold()) : "";
        // OnLayout reads this switch too: without a bet it leaves no room for the stake, and the
        // time alone is centred.
        coin.On = bets;
        card.On = true;
        card.Object.RestartTweens();
    }

    /// <summary>Any touch or click closes the card.</summary>
    protected override void OnFrame()
    {
        if (card.On && (Pointer.Down || Pointer.WentDown)) Hide();
    }

    /// <summary>Centres time and stake together on one line.</summary>
    protected override void OnLayout()
    {
        const float Line = -74f, Gap = 20f, Icon = 34f;
        float timeWide = Icon + time.Writing.Width, stakeWide = coin.On ? Gap + Icon + stake.Writing.Width : 0f;
        // The 13 is half an icon's width, because x is the middle of the watch and not its left
        // edge. With texts 60 and 40 wide, both halves take 94, so x is -81: the row begins at
        // -94, the coin stands at 33, and the stake runs from 54 to 94.
        float x = -(timeWide + stakeWide) / 2f + 13f;
        watch.At = new(x, Line);
        time.At = new(x + Icon - 13f, Line);
        coin.At = new(x + timeWide + Gap, Line);
        stake.At = new(x + timeWide + Gap + Icon - 13f, Line);
    }

    void Hide() => card.On = false;
}

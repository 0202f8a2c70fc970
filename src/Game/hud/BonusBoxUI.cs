using Felthaven.Game.Hud.Look;

namespace Felthaven.Game.Hud;

/// <summary>
/// Shows the box that a player has won at a pocket: it appears over the table, opens after a moment, and shows its contents.
/// </summary>
public sealed class BonusBoxUI : Component
{
    /// <summary>Seconds that the box stays closed, and seconds that its cards are shown.</summary>
    const float boxTimer = 2f, animTimer = 2f;
    const int Side = 168;
    const float Apart = 148f;

    readonly Sprite box = new("", Side, Side)
    {
        Name = "Box",
        With =
        [
            new PositionTween { From = new(0f, 90f, 0f), Duration = 0.3f, Curve = Curve.EaseIn, Enabled = false },
            // The box shakes before it opens.
            new RotationTween
            {
                From = new(0f, 0f, -4f),
                To = new(0f, 0f, 4f),
                Delay = 0.8f,
                Duration = 0.09f,
                Style = TweenStyle.PingPong,
                Enabled = false,
            },
        ],
    };

    readonly BonusCard[] cards = [.. Enumerable.Range(0, 3).Select(static _ => new BonusCard())];
    int count;

    public BonusBoxUI()
    {
        Name = "BonusBox";
        Children = [box, .. cards];
        SetDefultBoxItem();
    }

    /// <summary>Null outside a match.</summary>
    public static BonusBoxUI? Instant { get; private set; }

    public void SetBoxItemData(BS_COMBO_REWARD_ITEM reward)
    {
        // A second box is ignored while the first one is still closed.
        if (box.On) return;
        SetDefultBoxItem();
        count = 0;
        for (int i = 0; i < cards.Length; i++)
        {
            if (reward.Reward_Type[i] != 0) cards[count++].Fill(reward.Reward_Type[i], reward.Reward_Item[i], reward.Reward_Param1[i]);
        }

        box.On = true;
        box.Picture = reward.Reward_Image;
        box.Object.Angles = Vector3.Zero;
        box.Object.RestartTweens();
        JukeBox.Instant.Play("INGAME_SHOT_NICE", false);
        CallLater(PlayBoxItemAnimation, boxTimer);
    }

    protected override void OnCreated() => Instant = this;

    protected override void OnDestroyed()
    {
        if (Instant == this) Instant = null;
    }

    void PlayBoxItemAnimation()
    {
        box.On = false;
        for (int i = 0; i < count; i++) cards[i].TweenItemInAnim(i, Apart * (i - (count - 1) / 2f));
        JukeBox.Instant.Play("POOL_REWARD_ITEM_CELL", false);
        CallLater(SetDefultBoxItem, animTimer);
    }

    void SetDefultBoxItem()
    {
        CancelCall(SetDefultBoxItem);
        box.On = false;
        foreach (BonusCard card in cards) card.On = false;
    }
}

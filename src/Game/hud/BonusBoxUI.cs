using Felthaven.Game.Hud.Look;

namespace Felthaven.Game.Hud;

/// <summary>A box that was won at a pocket: it stands over the table for a moment, opens, and what was in it comes out.</summary>
public sealed class BonusBoxUI : Component
{
    /// <summary>Seconds that the box stays closed, and then its cards can be read.</summary>
    const float boxTimer = 2f, animTimer = 2f;
    const int Side = 168;
    const float Apart = 148f;

    readonly Sprite box = new("", Side, Side)
    {
        Name = "Box",
        With =
        [
            new PositionTween { From = new(0f, 90f, 0f), Duration = 0.3f, Curve = Curve.EaseIn, Enabled = false },
            // It can hardly hold what is in it.
            new RotationTween { From = new(0f, 0f, -4f), To = new(0f, 0f, 4f), Delay = 0.8f, Duration = 0.09f, Style = TweenStyle.PingPong, Enabled = false },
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
        // One at a time.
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

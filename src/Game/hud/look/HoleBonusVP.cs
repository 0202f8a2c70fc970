namespace Felthaven.Game.Hud.Look;

/// <summary>The reward at one pocket: it flies in, lies there for a turn, and shows its amount when it is won.</summary>
public sealed class HoleBonusVP : Component
{
    const float FlyDelay = 0.2f, FlyTime = 0.8f;
    const float PopTime = 0.22f;
    const float FlashTime = 0.5f;

    /// <summary>Seconds for which the amount won is shown.</summary>
    const float WonTime = 1.5f;
    const int PillHigh = 56, IconSide = 38;

    static readonly Colour diamonds = 0x4DB8F2;

    readonly Sprite flying;
    readonly Sprite picture = new("", 44, 44)
    {
        Name = "CashImage",
        With = [new ScaleTween { From = new Vector3(0.3f, 0.3f, 1f), Duration = PopTime, Curve = Curve.EaseOut, Enabled = false }],
    };

    readonly Sprite ring = new("ball_stroke", 70, 70)
    {
        Name = "StayEffect",
        Colour = Palette.One,
        With = [new AlphaTween { From = 1f, To = 0.35f, Duration = 0.7f, Style = TweenStyle.PingPong }],
    };

    readonly Sprite flash = new("ball_stroke", 70, 70)
    {
        Name = "HideEffect",
        With =
        [
            new ScaleTween { To = new Vector3(2.2f, 2.2f, 1f), Duration = FlashTime, Curve = Curve.EaseOut, Enabled = false },
            new AlphaTween { To = 0f, Duration = FlashTime, Enabled = false },
        ],
    };

    readonly Sprite icon = new("", IconSide, IconSide);
    readonly Label amount = new("", TextStyles.SmallCard) { Name = "ItemAmount", Pivot = Pivot.Left };
    readonly Slab won;
    BS_COMBO_REWARD_ITEM? reward;
    bool isWon;

    /// <param name="pocket">From 0 to 5.</param>
    /// <param name="place">The pocket's middle on the screen.</param>
    public HoleBonusVP(int pocket, Vector2 place)
    {
        Name = $"HoleBonus {pocket}";
        Object.Position = new Vector3(place, 0f);
        // The reward flies in from where the number of shots in a row is shown.
        Vector3 start = new(-place.X, 132f - place.Y, 0f);
        flying = new Sprite("", 34, 34)
        {
            Name = "CreateEffect",
            With = [new PositionTween { From = start, Delay = FlyDelay, Duration = FlyTime, Curve = Curve.EaseIn, Enabled = false }],
        };
        // The amount moves over the cloth, away from the rails.
        Vector2 inwards = new(-70f * MathF.Sign(MathF.Round(place.X / 100f)), place.Y > 0f ? -64f : 64f);
        won = new Slab(Planes.Pill, 0, PillHigh)
        {
            Name = "Won",
            Children = [icon, amount],
            With =
            [
                new PositionTween { To = new Vector3(inwards, 0f), Duration = PopTime, Curve = Curve.EaseOut, Enabled = false },
                new ScaleTween { From = new Vector3(0.4f, 0.4f, 1f), Duration = PopTime, Curve = Curve.EaseOut, Enabled = false },
            ],
        };
        Children = [flying, ring, picture, flash, won];
        SetDefult();
    }

    public bool Waits => reward != null && !isWon;

    /// <param name="item">The reward.</param>
    /// <param name="delay">Seconds until the reward lies at the pocket; with 0 it doesn't fly in.</param>
    public void SetHoleBonus(BS_COMBO_REWARD_ITEM item, float delay)
    {
        SetDefult();
        reward = item;
        On = true;
        if (delay <= 0f)
        {
            ShowItemEffect();
            return;
        }

        flying.On = true;
        flying.Picture = item.Reward_Image;
        flying.Object.RestartTweens();
        CallLater(ShowItemEffect, delay);
    }

    /// <summary>Called when a ball was fairly potted here. If a reward lies here, shows its amount, and opens it if it is a box.</summary>
    public void HideItemEffect()
    {
        const int Gold = 1, Box = 1;
        if (reward is not { } item || isWon) return;
        isWon = true;
        CancelCall(ShowItemEffect);
        flying.On = picture.On = ring.On = false;
        bool isGold = item.Reward_Type[0] == Gold;
        flash.On = true;
        flash.Colour = isGold ? Palette.One : diamonds;
        flash.Object.RestartTweens();
        ShowAmount(item);
        JukeBox.Instant.Play(isGold ? "POOL_GET_COIN" : "POOL_CUE_REWARD", false);
        if (isGold && item.Reward_Value == Box) BonusBoxUI.Instant?.SetBoxItemData(item);
        CallLater(SetDefult, WonTime);
    }

    /// <summary>Called when the turn is over. A reward that has just been won stays visible a little longer.</summary>
    public void Reset()
    {
        if (!isWon) SetDefult();
    }

    void SetDefult()
    {
        CancelCall(ShowItemEffect);
        CancelCall(SetDefult);
        reward = null;
        isWon = false;
        flying.On = picture.On = ring.On = flash.On = won.On = On = false;
    }

    void ShowItemEffect()
    {
        flying.On = false;
        picture.Picture = reward!.Reward_Image;
        picture.On = ring.On = true;
        picture.Object.RestartTweens();
        JukeBox.Instant.Play("POOL_ITEM_GEN", false);
    }

    void ShowAmount(BS_COMBO_REWARD_ITEM item)
    {
        const float Gap = 8f;
        icon.Picture = item.Reward_Image;
        amount.Text = AmountText.Times(item.Reward_Value);
        float wide = IconSide + Gap + amount.Writing.Width;
        won.Width = (int)wide + 36;
        icon.At = new Vector2((IconSide - wide) / 2f, 0f);
        amount.At = new Vector2(IconSide + Gap - wide / 2f, 0f);
        won.On = true;
        won.Object.RestartTweens();
    }
}

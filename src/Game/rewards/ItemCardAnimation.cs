namespace Felthaven.Game.Rewards;

/// <summary>Turns up one prize. Cues, legends and many diamonds are celebrated first, each in its own pop-up.</summary>
sealed class ItemCardAnimation : Component
{
    const float PopTime = 0.12f, LineTime = 0.4f;
    const int Legend = 4;

    /// <summary>Fewer diamonds are no feast: their card says all.</summary>
    const int ManyDiamonds = 10;

    /// <summary>The strokes around a card run behind all others.</summary>
    readonly PrizeCard card = new() { Depth = 1 };
    readonly ScaleTween pop;
    readonly AlphaTween fading = new() { From = 1f, To = 0f, Duration = LineTime, Curve = Curve.EaseIn, Enabled = false };
    readonly ScaleTween spreading = new() { From = new(0.85f), To = new(1.1f), Duration = LineTime, Curve = Curve.EaseOut, Enabled = false };

    public ItemCardAnimation()
    {
        On = false;
        Children =
        [
            new Slab { Name = "Lines", With = [fading, spreading], Children = [.. ChalkRays.Ring(16, 162f, 26)] },
            new SceneObject { Components = [pop = new ScaleTween { Enabled = false, WhenFinished = () => AnimationComplete?.Invoke() }], Children = [card] },
        ];
    }

    public Action? AnimationComplete { get; init; }

    /// <summary>It waits until another pop-up has been closed.</summary>
    public bool Waits { get; private set; }

    /// <param name="prize">What the card shows.</param>
    /// <param name="diamonds">The title under which won diamonds are celebrated; null if they aren't.</param>
    /// <param name="celebrates">False turns up the card alone, whatever it shows.</param>
    public void Show(ObtainedItem prize, string? diamonds = null, bool celebrates = true)
    {
        card.Show(prize);
        Waits = true;
        switch (prize.Kind)
        {
            case var _ when !celebrates:
                PlayAnimation();
                break;
            case ObtainedKind.Cue when ReferenceManager.IsHeard(ReferenceManager.ReceivedGachaCue):
                ReferenceManager.ReceivedGachaCue(CueModel.CreateShopCueData(prize.Index, prize.Value), PlayAnimation);
                break;
            case ObtainedKind.Character when TableUtil.Find<BS_CHAR_GLOBAL>(prize.Index) is { Grade: Legend } who && ReferenceManager.IsHeard(ReferenceManager.ReceivedGachaCharacter):
                ReferenceManager.ReceivedGachaCharacter(new CharacterData(who, prize.Pieces), PlayAnimation);
                break;
            case ObtainedKind.Money when prize is { Index: (int)ServerMoneyType.Diamond, Value: >= ManyDiamonds } && diamonds != null:
                ObtainCashFullPopupModel.Instant.CashAmount = prize.Value;
                ReferenceManager.ShowObtainCashFXPopup(diamonds, PlayAnimation);
                break;
            default:
                PlayAnimation();
                break;
        }
    }

    public void PlayAnimation()
    {
        if (!Waits) return;
        Waits = false;
        On = true;
        JukeBox.Instant.Play(UIDefine.SFX_RewardItem, false);
        fading.Reset();
        spreading.Reset();
        fading.PlayForward();
        spreading.PlayForward();
        TweenUtils.Set(pop, new Vector3(0.6f), Vector3.One, PopTime, Curve.EaseIn);
    }
}

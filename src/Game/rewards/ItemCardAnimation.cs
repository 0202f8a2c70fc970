namespace Felthaven.Game.Rewards;

/// <summary>Turns up one prize. Cues, characters and won diamonds are celebrated first, each in its own pop-up.</summary>
sealed class ItemCardAnimation : Component
{
    /// <summary>From this grade on a character has a pop-up of its own.</summary>
    const int CelebratedGrade = 4;
    const float PopTime = 0.12f;

    readonly PrizeCard card = new();
    readonly ScaleTween pop;

    public ItemCardAnimation()
    {
        On = false;
        Children = [new SceneObject { Components = [pop = new ScaleTween { Enabled = false, WhenFinished = () => AnimationComplete?.Invoke() }], Children = [card] }];
    }

    public Action? AnimationComplete { get; init; }

    /// <summary>It waits until another pop-up has been closed.</summary>
    public bool Waits { get; private set; }

    /// <param name="diamonds">The title under which won diamonds are celebrated; null if they aren't.</param>
    public void Show(ObtainedItem prize, string? diamonds = null)
    {
        card.Show(prize);
        Waits = true;
        switch (prize.Kind)
        {
            case ObtainedKind.Cue when ReferenceManager.IsHeard(ReferenceManager.ReceivedGachaCue):
                ReferenceManager.ReceivedGachaCue(CueModel.CreateShopCueData(prize.Index, prize.Value), PlayAnimation);
                break;
            case ObtainedKind.Character when prize.Value >= CelebratedGrade && ReferenceManager.IsHeard(ReferenceManager.ReceivedGachaCharacter):
                ReferenceManager.ReceivedGachaCharacter(new CharacterData(), PlayAnimation);
                break;
            case ObtainedKind.Money when prize.Index == (int)ServerMoneyType.Diamond && diamonds != null:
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
        TweenUtils.Set(pop, new Vector3(0.6f), Vector3.One, PopTime, Curve.EaseIn);
    }
}

/*
 * Grows a gift card from nothing, lets the player take it and shrinks it away again. Show switches
 * the component on, and Leave switches it off only when the shrinking has ended. While it is on,
 * it stands in LooseMessages together with its button.
 */
namespace Felthaven.Game.Lobby;

/// <summary>Shows new players their first cue.</summary>
sealed class FirstCue : Component
{
    const float GrowTime = 0.3f;

    readonly GivenCue gift = new();

    public FirstCue()
    {
        Object.Position = new(936f, -360f, 0f);
        gift.Title.Key = Say.YourFirstCue;
        Children = [gift];
    }

    public Action Taken
    {
        set => gift.Collect.Clicked = value;
    }

    public void Show()
    {
        // A second call would disable the button and start the growth again under the player's
        // hand.
        if (On) return;
        On = true;
        gift.Cue = CueModel.MyCue.Image;
        // Guests, and players whose account isn't there, are greeted without a name.
        gift.Caption.Text = NetData.Instant.AccountProfile.account is { IsGuest: false, nickName: var name }
            ? Say.NiceToMeetYouBy(name)
            : Texts.Get(Say.NiceToMeetYou);
        gift.Collect.Button.Disable();
        Object.Scale = Vector3.Zero;
        // The gift can be taken once the chalk strokes around it have faded.
        Tween<Vector3>.Begin<ScaleTween>(Object, GrowTime, Vector3.One).Finished.AddOnce(() => gift.Shine(gift.Collect.Button.Enable));
    }

    public void Leave(float time)
    {
        gift.Collect.On = false;
        Tween<Vector3>.Begin<ScaleTween>(Object, time, Vector3.Zero).Finished.AddOnce(() => On = false);
    }

    protected override void OnEnabled() => BackButtonManager.Instant.LooseMessages.Add((this, gift.Collect));

    protected override void OnDisabled()
    {
        // Remove needs the same pair that OnEnabled added.
        if (BackButtonManager.Verify) BackButtonManager.Instant.LooseMessages.Remove((this, gift.Collect));
    }
}

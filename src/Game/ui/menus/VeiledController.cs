namespace Felthaven.Game.Ui.Menus;

/// <summary>A menu that opens at the front of its layer, above a dark veil that keeps touches from the rest of the screen.</summary>
public abstract class VeiledController : ClosableController
{
    readonly ListCategory layer;

    private protected VeiledController(ListCategory layer, float darkness) : base(popUp: layer == ListCategory.Popup)
    {
        this.layer = layer;
        Veil = new Dimmer { Name = "Veil", DarkestAt = darkness, Alpha = darkness, With = [VeilFade = new AlphaTween { Enabled = false }] };
        Children = [Veil];
        Veil.Object.Place = 0;
    }

    private protected Dimmer Veil { get; }

    private protected AlphaTween VeilFade { get; }

    public override void ShowView()
    {
        if (!InFocus) DepthManager.Instant.MoveToFront(Object, layer);
        base.ShowView();
    }
}

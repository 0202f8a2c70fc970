namespace Felthaven.Game.Ui.Motion;

/// <summary>Turns a card over when the player wants to see its back. Add it to the card's own object.</summary>
public sealed class TwoSides : Component
{
    const float TurnTime = 0.2f;

    static readonly Vector3 straight = Vector3.Zero, edgeOn = new(0f, 90f, 0f);

    readonly RotationTween turn = new() { Enabled = false };

    public required SceneObject Front { get; set; }

    public required SceneObject Back { get; set; }

    public bool IsTurning { get; private set; }

    /// <summary>Shows the front at once, even in the middle of a turn.</summary>
    public void ShowFront()
    {
        turn.Enabled = IsTurning = false;
        Object.Angles = straight;
        (Front.On, Back.On) = (true, false);
    }

    public void Turn()
    {
        if (IsTurning) return;
        IsTurning = true;
        TweenUtils.Set(turn, straight, edgeOn, TurnTime, Curve.Linear);
        turn.Finished.AddOnce(ShowOtherSide);
    }

    protected override void OnCreated() => Object.Add(turn);

    void ShowOtherSide()
    {
        (Front.On, Back.On) = (Back.On, Front.On);
        TweenUtils.Set(turn, edgeOn, straight, TurnTime, Curve.Linear);
        turn.Finished.AddOnce(Rest);
    }

    void Rest() => IsTurning = false;
}

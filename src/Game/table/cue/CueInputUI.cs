/*
 * Hands presses, clicks and drags within the given area to the current CueController, and wheel
 * turns to the fine control; whichever of them is null at that moment, its input is dropped.
 */
namespace Felthaven.Game.Table.Cue;

/// <summary>The area over the table that takes the touches for the cue.</summary>
sealed class CueInputUI : Component, ITouched
{
    public CueInputUI(Rect area)
    {
        Name = "Table touch";
        With = [new HitArea { Area = area }];
    }

    void ITouched.OnPress(bool down) => CueController.Instant?.CueTouchPress(down, Pointer.Position);

    void ITouched.OnClick() => CueController.Instant?.CueTouchClick(Pointer.Position);

    void ITouched.OnWheel(float notches) => InGameFineControlUI.Instant?.TurnWheel(notches);

    void ITouched.OnDragStart() => CueController.Instant?.CueTouchStart(Pointer.Position);

    /// <summary>
    /// Leaves delta unused: the controller gets the pointer's present position, as it does when the
    /// drag starts.
    /// </summary>
    void ITouched.OnDrag(Vector2 delta) => CueController.Instant?.CueTouchDrag(Pointer.Position);
}

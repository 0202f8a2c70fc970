/*
 * Holds a CueRack as wide as the screen and has InitData refresh it, which sorts the cards and
 * scrolls back to the first.
 */
namespace Felthaven.Game.Cues.Equipment;

/// <summary>The page with the player's cues.</summary>
sealed class MyEquipmentCueController : Controller
{
    readonly CueRack rack = new(Screen.UnitsWide);

    public MyEquipmentCueController()
    {
        On = false;
        Children = [rack];
    }

    protected override void InitData() => rack.Refresh();
}

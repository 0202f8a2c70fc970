namespace Felthaven.Game.Ui.Pieces;

/// <summary>Ink for whatever stands in a place: panels, bars, cards.</summary>
public sealed class InkPlane(int width, int height) : Slab(Planes.Panel, width, height);

/// <summary>Chalk for whatever speaks to the player or is chosen.</summary>
public sealed class ChalkPlane(int width, int height) : Slab(Planes.ChalkCard, width, height);

/// <summary>The chalk plane that lies above a dimmed screen.</summary>
public sealed class PopUpPlane(int width, int height) : Slab(Planes.PopUp, width, height);

/// <summary>A card of cloth, in the colour of the game it belongs to.</summary>
public sealed class ClothPlane(Colour cloth, int width, int height) : Slab(Planes.Cloth(cloth, 20, card: true), width, height);

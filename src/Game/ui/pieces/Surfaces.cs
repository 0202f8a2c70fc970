namespace Felthaven.Game.Ui.Pieces;

/// <summary>A dark plane for panels, bars and cards.</summary>
public sealed class InkPlane(int width, int height) : Slab(Planes.Panel, width, height);

/// <summary>A light plane for what should stand out from the dark ones.</summary>
public sealed class ChalkPlane(int width, int height) : Slab(Planes.ChalkCard, width, height);

/// <summary>The light plane of a pop-up.</summary>
public sealed class PopUpPlane(int width, int height) : Slab(Planes.PopUp, width, height);

/// <summary>A card of cloth, in the colour of the game that it belongs to.</summary>
public sealed class ClothPlane(Colour cloth, int width, int height) : Slab(Planes.Cloth(cloth, 20, card: true), width, height);

using Felthaven.Engine.Objects;

namespace Felthaven.Engine.Widgets;

/// <summary>Marks an object that is as large as the screen, so that its edges are the screen's edges for anchors below it.</summary>
public interface IFillsScreen;

/// <summary>A whole screen that slides or grows: anchors below it must not stay behind.</summary>
public sealed class ScreenInMotion : Component, IFillsScreen;

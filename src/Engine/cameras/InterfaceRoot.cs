using System.Numerics;
using Felthaven.Engine.Objects;
using Felthaven.Engine.Widgets;

namespace Felthaven.Engine.Cameras;

/// <summary>The object under which an interface stands: below it, one unit is one of the screen's 1280 x 720.</summary>
public sealed class InterfaceRoot : Component, IFillsScreen
{
    public InterfaceRoot() => Object.Scale = new Vector3(1f / Screen.UnitsPerScene);

    /// <summary>Scene units in one unit of the interface.</summary>
    public float UnitScale => Object.Scale.X;

    /// <summary>An interface with its own camera, above whatever has a lower order.</summary>
    public static InterfaceRoot WithCamera(string name, int cameraOrder = 10) => new()
    {
        Name = name,
        Children = [new Camera { Name = "Camera", Order = cameraOrder }],
    };
}

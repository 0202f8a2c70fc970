using Felthaven.Engine.Cameras;
using Felthaven.Engine.Driver;

namespace Felthaven.Engine.Tests.Widgets;

/// <summary>For tests that open an interface, and press, drag and type in it with a simulated hand.</summary>
public abstract class InterfaceTest : StageTest
{
    // A field initialiser would run before the base class begins the stage, and that disposes all earlier hands.
    protected InterfaceTest() => Hand = new Hand();

    protected Hand Hand { get; }

    protected static InterfaceRoot Open(params SceneObject[] children)
    {
        InterfaceRoot root = InterfaceRoot.WithCamera("UI");
        root.Children = children;
        Stage.Add(root);
        Stage.RunFrame(0.02);
        return root;
    }

    /// <summary>How many bytes this many frames allocate, after a second for warming up.</summary>
    protected static long BytesOf(int frames)
    {
        Run(1);
        return Allocations.Of(() => Run(frames * 0.02));
    }

    public override void Dispose()
    {
        Hand.Dispose();
        base.Dispose();
    }
}

using Felthaven.Engine.Cameras;
using Felthaven.Engine.Driver;

namespace Felthaven.Engine.Tests.Widgets;

/// <summary>An interface on the stage and a hand before it.</summary>
public abstract class InterfaceTest : StageTest
{
    // Not before the stage has begun: it goes with its stage.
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

    /// <summary>Bytes that so many frames allocate after the first ones.</summary>
    protected static long BytesOf(int frames)
    {
        Run(1);
        return Garbage.Of(() => Run(frames * 0.02));
    }

    public override void Dispose()
    {
        Hand.Dispose();
        base.Dispose();
    }
}

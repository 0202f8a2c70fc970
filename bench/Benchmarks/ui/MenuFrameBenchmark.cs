using System.Numerics;
using BenchmarkDotNet.Attributes;
using Felthaven.Engine.Driver;
using Felthaven.Engine.Frame;
using Felthaven.Engine.Services.Storage;
using Felthaven.Engine.Widgets.Lists;
using Felthaven.Game.App.Start;
using Felthaven.Game.Places;

namespace Felthaven.Benchmarks.Ui;

/// <summary>A whole frame of a full menu: layout and painting, but without a window to show it.</summary>
[MemoryDiagnoser]
public class MenuFrameBenchmark
{
    readonly Hand hand;
    readonly ScrollView list;

    public MenuFrameBenchmark()
    {
        GameStart.Prepare(UserFolders.ForThisRun());
        Places.Open("gallery-lists");
        hand = new Hand();
        hand.Run(1);
        list = Stage.Find<ScrollView>()!;
    }

    [Benchmark]
    public void Still() => Stage.RunFrame(0.02);

    [Benchmark]
    public void Scrolling()
    {
        if (list.Progress.Y > 0.9f) list.ToStart();
        list.MoveBy(new Vector2(0, 20));
        Stage.RunFrame(0.02);
    }

    /// <summary>Creates one row, as a list does for each visible one when it opens.</summary>
    [Benchmark]
    public PlainRow Row() => new();
}

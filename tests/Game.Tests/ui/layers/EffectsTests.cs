/*
 * Checks that particle effects are drawn between the pop-up they belong to and the next one, by
 * comparing render queues. The queues shift whenever panels are added, so the comparison is
 * repeated after each addition.
 */
namespace Felthaven.Game.Tests.Ui.Layers;

public sealed class EffectsTests : GameTest
{
    [Fact]
    public void An_effect_lies_above_its_pop_up_and_below_the_next_one()
    {
        Templates.Add("Test/Glitter", static () => new Emitter("sight") { Object = { Scale = new(2) } });
        GameStart.SetUp();
        using Hand hand = new();
        InterfaceRoot root = InterfaceRoot.WithCamera("Pop-ups");
        Panel below = PopUp(), above = PopUp();
        root.Children = [below, above];
        Stage.Add(root);
        Emitter glitter = Effects.Create(below.Object, "Test/Glitter", above: 10, new(5, 0, 0))!.Get<Emitter>()!;
        Emitter spark = Effects.Create(below.Object, "Test/Glitter", above: 0)!.Get<Emitter>()!;
        // Lift ties the spark to a widget of the pop-up, and its queue then stays 5 above the
        // pop-up's highest.
        Effects.Lift(spark, below.Object.GetInChildren<Slab>()!);
        Assert.Null(Effects.Create(below.Object, "Test/Unknown", above: 1));

        // Each new panel below them moves the pop-ups and their effects up.
        for (int more = 0; more < 3; more++)
        {
            root.Children = [new Panel { Depth = -1, Children = [new Slab { Size = (10, 10) }] }];
            hand.Run();
            Assert.InRange(glitter.Queue, below.HighestQueue + 1, above.StartingQueue - 1);
            Assert.Equal(below.HighestQueue + 5, spark.Queue);
        }

        // The effect keeps the scale of its template and takes the position given to Create.
        Assert.Equal((new Vector3(2), new Vector3(5, 0, 0)), (glitter.Object.Scale, glitter.Object.Position));
    }

    static Panel PopUp() => new() { Children = [new Slab { Size = (100, 100) }] };
}

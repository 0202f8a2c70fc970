/*
 * Checks how scene objects are made from templates and found or stripped by component, on the
 * stage that the base class starts anew for each test. The first test follows position, scale,
 * name and parent through creation; the second builds a small tree with a component on an inner
 * object that is off.
 */
namespace Felthaven.Game.Tests.App;

public sealed class AssetObjectTests : GameTest
{
    sealed class Mark : Component;

    [Fact]
    public void Objects_keep_their_place_in_the_scene_and_bear_their_templates_name()
    {
        Templates.Add("Test/Cards/Card", static () => new SceneObject { Position = Vector3.One });
        AddResource("Table/Text.txt", "no object");
        SceneObject parent = AssetObject.NewSceneObject("parent", position: new Vector3(5, 0, 0));
        parent.Scale = new Vector3(2, 2, 2);

        SceneObject empty = AssetObject.NewSceneObject("empty", parent, new Vector3(7, 1, 0), scale: new Vector3(3, 3, 3));
        // The position given is in the scene and is turned into the parent's terms: (7 - 5) / 2 =
        // 1 and 1 / 2 = 0.5. The scale is taken as given, not divided by the parent's 2.
        Assert.Equal((new Vector3(1, 0.5f, 0), new Vector3(3, 3, 3)), (empty.Position, empty.Scale));
        SceneObject? card = AssetObject.CreateSceneObject("Test/Cards/Card.template", parent);
        Assert.Equal(("Card", parent), (card?.Name, card?.Parent));
        Assert.Equal("Card", AssetObject.CreateSceneObject(card!)?.Name);
        Assert.Null(AssetObject.CreateSceneObject("Table/Text"));
        Assert.Null(AssetObject.CreateSceneObject("Test/Missing"));
    }

    [Fact]
    public void Components_are_found_by_the_names_of_their_objects()
    {
        SceneObject inner = new("card") { On = false };
        Mark innerMark = inner.Add<Mark>();
        SceneObject outer = Stage.Add(new SceneObject("card") { Children = [new SceneObject("other"), inner] });
        Assert.Same(innerMark, AssetObject.FindComponent<Mark>("card"));
        // The object that bears the mark is off, so only a search that includes inactive objects
        // finds it.
        Assert.Null(AssetObject.FindComponent<Mark>("card", inactiveToo: false));
        Assert.Null(AssetObject.FindComponent<Mark>("missing"));
        Assert.Null(AssetObject.FindComponents<Mark>(outer, "other"));
        Assert.Equal([innerMark], AssetObject.FindComponents<Mark>(outer, "") ?? []);

        // Removal looks at the object itself and not at its children, so the mark on the inner
        // object is still there for the next line.
        Assert.False(AssetObject.RemoveComponent<Mark>(outer));
        Assert.True(AssetObject.RemoveComponent<Mark>(inner));
        Assert.Equal(typeof(Mark).FullName, AssetObject.CreateComponent<Mark>(parent: outer).Name);
    }
}

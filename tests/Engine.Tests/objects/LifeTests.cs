/*
 * Checks how scene objects are created, switched, destroyed and attached to each other. Diary
 * components write their callbacks into one list, which tests clear after the setup to see only
 * what follows. The later tests compare positions and rotations instead.
 */
namespace Felthaven.Engine.Tests.Objects;

public sealed class LifeTests : StageTest
{
    readonly List<string> diary = [];

    [Fact]
    public void A_tree_is_created_top_down_before_any_of_it_is_switched_on()
    {
        SceneObject off = new("off") { On = false, Components = [new Diary(diary, "off")] };
        Stage.Add(new SceneObject("top")
        {
            Components = [new Diary(diary, "top")],
            Children = [new SceneObject("child") { Components = [new Diary(diary, "child")] }, off],
        });
        // The object that is off gets no callback at all, not even for its creation.
        Assert.Equal(["top created", "child created", "top enabled", "child enabled"], diary);

        diary.Clear();
        off.On = true;
        off.On = false;
        off.On = true;
        // Creation is made up for when it is first switched on, and happens only once.
        Assert.Equal(["off created", "off enabled", "off disabled", "off enabled"], diary);
    }

    [Fact]
    public void A_destroyed_object_counts_as_absent_at_once()
    {
        SceneObject parent = Stage.CreateEmpty("parent");
        Diary below = new(diary, "below");
        SceneObject child = parent.Add(new SceneObject("child") { Children = [new SceneObject { Components = [below] }] });
        diary.Clear();

        child.Destroy();
        // A second destruction and later changes are accepted without effect or error; the diary
        // holds only the lines of the first.
        child.Destroy();
        child.Position = new(1, 2, 3);
        child.On = false;

        Assert.Equal(["below disabled", "below destroyed"], diary);
        Assert.Empty(parent.Children);
        Assert.False(child.IsAlive());
        Assert.False(below.IsAlive());
        Assert.Null(below.OrNull());
        Assert.Equal("child", child.Name);
        // Gives late callbacks a chance to appear; the count must stay at 2.
        Run(0.1);
        Assert.Equal(2, diary.Count);
    }

    [Fact]
    public void An_object_attached_to_a_dying_one_is_destroyed_with_it()
    {
        Diary late = new(diary, "late");
        Stage.Add(late);
        SceneObject dying = Stage.Add(new Refuge(late));
        diary.Clear();
        // The refuge takes in the other object while it is being destroyed itself, so the newcomer
        // must be caught by the same destruction.
        dying.Destroy();
        Assert.Equal(["late disabled", "late destroyed"], diary);
        Assert.False(late.IsAlive());
    }

    [Fact]
    public void Attaching_keeps_the_pose_or_the_local_values()
    {
        SceneObject parent = Stage.CreateEmpty();
        parent.Position = new(10, 0, 0);
        // Nothing can be divided by the zero in Z, but X and Y must still come out right.
        parent.Scale = new(2, 2, 0);
        parent.Angles = new(0, 0, 90);
        SceneObject child = Stage.CreateEmpty();
        child.Position = new(10, 4, 0);

        child.AttachTo(parent);
        // The child is (0, 4) away from its parent. Turned back by 90 degrees that is (4, 0), and
        // halved by the scale (2, 0).
        Assert.Equal(2f, child.Position.X, 5);
        Assert.Equal(0f, child.Position.Y, 5);
        Assert.Equal(4f, child.ScenePosition.Y, 5);
        Assert.Equal(0.5f, child.Scale.X, 5);

        // Without keeping the pose the local 2 stays and becomes the place in the scene, instead
        // of 10.
        child.AttachTo(null, keepPose: false);
        Assert.Equal(2f, child.ScenePosition.X, 5);
        Assert.True(child.Active);
    }

    [Theory]
    [InlineData(0, 0, 0)]
    [InlineData(10, 20, 30)]
    [InlineData(300, 5, 179)]
    [InlineData(90, 40, 0)]
    public void Angles_read_from_an_object_give_the_same_rotation(float x, float y, float z)
    {
        SceneObject turned = new() { Angles = new(x, y, z) };
        SceneObject again = new() { Angles = turned.Angles };
        // The angles may come back as other numbers, so rotations are compared. A quaternion and
        // its negative are the same rotation, hence the absolute value.
        Assert.True(MathF.Abs(System.Numerics.Quaternion.Dot(turned.Rotation, again.Rotation)) > 0.99999f);
    }

    sealed class Refuge(Component late) : Component
    {
        protected override void OnDestroyed() => Object.Add(late.Object);
    }
}

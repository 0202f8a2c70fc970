/*
 * Checks the life of the two kinds of single objects: managers that live on the stage as
 * components, and settings objects that belong to no scene. Two small classes stand for them and
 * note what happens to them. Verify only asks whether there is one, while Instant makes it if
 * needed, so the tests must ask Verify before they touch Instant.
 */
namespace Felthaven.Game.Tests.App;

public sealed class SingletonTests : GameTest
{
    sealed class Manager : MonoSingleton<Manager>
    {
        public Manager? SeenWhileMade { get; private set; }

        public static void Forget() => Destroy();

        protected override void OnCreated()
        {
            // The manager asks for itself while it is being made. It must get itself and not start
            // a second one.
            SeenWhileMade = Instant;
            Ready();
        }
    }

    sealed class Settings : ScriptSingleton<Settings>
    {
        public bool Enabled { get; private set; }

        protected override void OnEnabled() => Enabled = true;

        /// <summary>
        /// Leaves a trace in the preferences, by which the test sees that the object was ended in
        /// an orderly way.
        /// </summary>
        protected override void OnDisabled() => PrefsX.SetInt("last words", 1);
    }

    [Fact]
    public void A_manager_is_made_whole_at_its_first_use_and_outlives_scenes()
    {
        Assert.False(Manager.Verify);
        Assert.Empty(Stage.FindAll<Manager>());
        Manager manager = Manager.Instant;
        Assert.True(manager.IsReady);
        Assert.Same(manager, manager.SeenWhileMade);
        Assert.Equal(typeof(Manager).FullName, manager.Name);
        // Opening another scene removes the old scene's objects, but not a manager that Instant
        // made.
        OpenScene("Empty", new SceneObject());
        Assert.Same(manager, Manager.Instant);

        Manager.Forget();
        Assert.False(Manager.Verify);
        manager.Object.Destroy();
        Assert.NotSame(manager, Manager.Instant);
        Assert.Single(Stage.FindAll<Manager>());
    }

    [Fact]
    public void A_scene_brings_its_own_manager_and_takes_it_along()
    {
        // The scene holds a manager under the name that GetName gives. Instant must take this one
        // and not make another.
        OpenScene("Own", new SceneObject { Children = [new Manager { Name = Manager.GetName() }] });
        Manager own = Manager.Instant;
        Assert.Single(Stage.FindAll<Manager>());
        OpenScene("Other", new SceneObject());
        Assert.False(Manager.Verify);
        // With the scene's manager gone, Instant makes a new one, which then survives the next
        // change of scene.
        Assert.NotSame(own, Manager.Instant);
        OpenScene("Own", new SceneObject());
        Assert.True(Manager.Verify);
    }

    [Fact]
    public void Settings_objects_are_one_of_a_kind_until_they_are_deleted()
    {
        Assert.False(Settings.Verify);
        Assert.False(ScriptObject.Delete<Settings>());
        Settings settings = Settings.Instant;
        Assert.True(settings.Enabled);
        // A second object of the same type is refused with null while the first exists.
        Assert.Null(ScriptObject.Create<Settings>());
        Assert.Same(settings, Settings.Instant);
        Assert.True(ScriptObject.Delete<Settings>());
        Assert.False(Settings.Verify);
        Assert.NotSame(settings, Settings.Instant);
        // Deleting the first object has already written this key. It is cleared so that only the
        // restart, which ends the second object, can write it again.
        PrefsX.DeleteKey("last words");
        Restart();
        Assert.Equal(1, PrefsX.GetInt("last words"));
    }

    static void OpenScene(string name, SceneObject scene)
    {
        Stage.Scenes.Add(name, () => scene);
        Stage.Scenes.Change(name);
        // A scene asked for is changed at the end of a frame, so one must run before the test
        // looks at it.
        Stage.RunFrame(0.02);
    }
}

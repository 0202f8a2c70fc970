/*
 * Finds event handlers that stay after their menu or scene has gone. Check lets something come and
 * go twice and compares the numbers of handlers that Handlers reads by reflection after each time.
 * An event with more handlers than before is named in the failure.
 */
using System.Reflection;

namespace Felthaven.Game.Tests.Ui.Navigation;

/// <summary>Menus and scenes leave no event handlers behind, however often they are opened.</summary>
public sealed class LeftBehindTests : GameTest
{
    /// <summary>
    /// Takes the classes directly derived from MenuModel&lt;&gt;, because the instance is later
    /// read from that base type.
    /// </summary>
    static readonly Type[] models =
    [
        .. typeof(MenuModels).Assembly.GetTypes().Concat(typeof(OptionsMenuModel).Assembly.GetTypes())
            .Where(static type =>
                type.BaseType is { IsGenericType: true } general && general.GetGenericTypeDefinition() == typeof(MenuModel<>)),
    ];

    [Fact]
    public void Every_template_opened_and_closed_leaves_as_many_handlers_as_before()
    {
        GameStart.SetUp();
        foreach (string path in Templates.Paths.Order().ToList())
        {
            Check(path, () =>
            {
                SceneObject made = Stage.Create(path)!;
                // Runs two frames, so that handlers added or removed in a frame's work are counted
                // as well.
                Run(0.04);
                made.Destroy();
                Run(0.04);
            });
        }
    }

    [Fact]
    public void Every_scene_leaves_as_many_handlers_as_before()
    {
        GameStart.SetUp();
        // An empty scene to go to, so that the scene in question has been left before the handlers
        // are counted.
        Stage.Scenes.Add("Elsewhere", () => new SceneObject("Elsewhere"));
        foreach (string scene in Enum.GetNames<KWSceneManager.SceneType>())
        {
            Check(scene, () =>
            {
                Stage.Scenes.Change(scene);
                Run(0.04);
                Stage.Scenes.Change("Elsewhere");
                Run(0.04);
            });
        }
    }

    static void Check(string what, Action comeAndGo)
    {
        // The first time may create managers, whose handlers stay until the game ends.
        comeAndGo();
        Dictionary<string, int> before = Handlers();
        comeAndGo();
        // Growth is what counts: from 2 to 3 is reported, from 3 to 2 is not. An event missing
        // before counts as 0, so its first handler is reported too.
        string more = string.Join(", ", Handlers().Where(now => now.Value > before.GetValueOrDefault(now.Key)).Select(now => now.Key));
        Assert.True(more == "", $"{what} still hears {more}.");
    }

    /// <summary>
    /// The number of handlers of each event that outlives a menu: the hub's, the server's answers, the models' and the engine's.
    /// </summary>
    static Dictionary<string, int> Handlers()
    {
        Dictionary<string, int> handlers = [];
        Count(typeof(ReferenceManager), null);
        Count(typeof(NetworkEvent), NetworkSession.Instant.NetworkEvent);
        Count(typeof(NetworkSession), NetworkSession.Instant);
        Count(typeof(NetData), NetData.Instant);
        // Each model has its own closed MenuModel<>, and with it its own static Instant.
        foreach (Type model in models) Count(model, model.BaseType!.GetProperty("Instant")!.GetValue(null));
        // Open generic types are left out, since their static fields have no value to read.
        foreach (Type type in typeof(Stage).Assembly.GetTypes().Where(type => !type.ContainsGenericParameters)) Count(type, null);
        return handlers;

        void Count(Type type, object? owner)
        {
            // Without an owner the static events are counted, otherwise those of the instance.
            foreach (EventInfo one in type.GetEvents(
                BindingFlags.Public | BindingFlags.NonPublic | (owner == null ? BindingFlags.Static : BindingFlags.Instance)))
            {
                // An event declared without accessors keeps its handlers in a private field of the
                // same name. Where there is no such field, or nobody listens, no entry is made.
                FieldInfo? field = type.GetField(one.Name, BindingFlags.NonPublic | BindingFlags.Static | BindingFlags.Instance);
                if (field?.GetValue(owner) is Delegate heard) handlers[$"{type.Name}.{one.Name}"] = heard.GetInvocationList().Length;
            }
        }
    }
}

using System.Reflection;
using Felthaven.Core;
using Felthaven.Engine.Services;
using Felthaven.Engine.Services.Host;
using Felthaven.Engine.Services.Storage;

namespace Felthaven.Game.App.Start;

/// <summary>Prepares every run, with or without a window, whichever scene comes first.</summary>
public static class GameStart
{
    static readonly SpriteBook sprites = new(Path.Combine(UserFolders.Shipped, "sprites"));

    /// <summary>Begins a new stage that keeps its files in these folders and knows all scenes and templates.</summary>
    /// <param name="folders">Where this player's files lie.</param>
    /// <param name="developing">Shows on the console what players needn't see.</param>
    public static void Prepare(UserFolders folders, bool developing = false)
    {
        Stage.Begin();
        Stage.Folders = folders;
        Stage.Machine.Developing = developing;
        GameLog log = Stage.Log;
        if (developing) log.Console = Console.Error;
        LogFile.Listen();
        ErrorLog.Target = log.EngineError;
        Log.Message = LogFile.Write;
        Log.Error = log.Error;
        Stage.Preferences = new ValueStore(Path.Combine(folders.Data, "preferences"), log);
        Stage.Secrets = new ValueStore(Path.Combine(folders.Data, "secrets"), log, ownerOnly: true);
        Stage.Host = new DesktopHost { Receiver = ZVRAndroidManager.GetName() };
        Stage.Sprites = sprites;
        Stage.Resources.Drawn = sprites.Picture;
        Fonts.Global = FontAt("Font/Global/NotoSans-Bold");
        Fonts.Korean = FontAt("Font/Korean/SourceHanSansKR-Bold");
        Label.Texts = Texts.Get;
        AddAll(typeof(GameStart).Assembly);
    }

    /// <summary>Makes the templates, scenes and menus of a project known, so that they can be opened.</summary>
    public static void AddAll(Assembly project)
    {
        Templates.AddAll(project);
        Stage.Scenes.AddAll(project);
        MenuList.AddAll(project);
    }

    /// <summary>Opens the scene in which players begin. Developers can open others directly.</summary>
    public static void OpenFirstScene() => Stage.Scenes.Change(nameof(KWSceneManager.SceneType.ApplicationStartScene));

    /// <summary>Sets the game up for a scene that developers open directly, without the scenes before it.</summary>
    public static void SetUp()
    {
        AppInstance.Instant.Initialize();
        if (GlobalUIRoot.Instant == null) Stage.Add(GlobalUIRoot.Build());
    }

    /// <summary>Null unless somebody has added the file. Translators can do so for letters that the game's own font lacks.</summary>
    static FontFile? FontAt(string path) => Stage.Resources.HasFile(path) ? Stage.Resources.Load<FontFile>(path) : null;
}

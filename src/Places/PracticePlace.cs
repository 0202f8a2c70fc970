/*
 * Opens exercise matches in four game modes, built by MatchScene, in variants for playing with a
 * cue, for developers and for computer players. Every variant goes through Open, which adds a
 * NextFrame component that opens the same place again when the result screen is done. The name of
 * the place is therefore handed down through each helper. The helpers add their own components
 * only after the match scene exists.
 */
namespace Felthaven.Game.Places;

/// <summary>Practice without the lobby. Since there is no lobby to return to, the balls are racked again after each frame.</summary>
static class PracticePlace
{
    [Place("practice-8ball", "a frame of 8-ball for two players")]
    public static SceneObject EightBall() => OpenWithCue("practice-8ball", GameMode.Mode8Ball);

    [Place("practice-9ball", "a frame of 9-ball for two players")]
    public static SceneObject NineBall() => OpenWithCue("practice-9ball", GameMode.Mode9Ball);

    [Place("practice-3cushion", "3-cushion for two players")]
    public static SceneObject ThreeCushion() => OpenWithCue("practice-3cushion", GameMode.Mode3Cushion);

    [Place("practice-4ball", "4-ball for two players")]
    public static SceneObject FourBall() => OpenWithCue("practice-4ball", GameMode.Mode4Ball);

    /// <summary>
    /// A cue asked for through Places.Cue comes first, whether or not the player owns any. If its
    /// index is not in the table, an error is logged, the current cue stays and the scene still
    /// opens.
    /// </summary>
    static SceneObject OpenWithCue(string place, GameMode mode)
    {
        SceneObject scene = Open(place, mode);
        if (Places.Cue is { } wanted)
        {
            if (TableUtil.Find<BS_CUETABLE>(wanted.Index) == null) Stage.Log.Error($"There is no cue {wanted.Index}.");
            else CueModel.MyCue.ThisCueData = CueModel.CreateShopCueData(wanted.Index, wanted.Grade);
        }

        // A player without cues gets one that can do every stroke.
        else if (CueModel.MyCueData.Count == 0) CueModel.MyCue.ThisCueData = CueModel.CreateShopCueData(1406, 5);
        return scene;
    }

    [Place("table-8ball", "a racked table for 8-ball; B breaks")]
    public static SceneObject EightBallTable() => OpenForDevelopers("table-8ball", GameMode.Mode8Ball);

    [Place("table-9ball", "a racked table for 9-ball; B breaks")]
    public static SceneObject NineBallTable() => OpenForDevelopers("table-9ball", GameMode.Mode9Ball);

    [Place("table-3cushion", "a table for 3-cushion; B shoots")]
    public static SceneObject ThreeCushionTable() => OpenForDevelopers("table-3cushion", GameMode.Mode3Cushion);

    [Place("table-4ball", "a table for 4-ball; B shoots")]
    public static SceneObject FourBallTable() => OpenForDevelopers("table-4ball", GameMode.Mode4Ball);

    [Place("computer-8ball", "two computer players at 8-ball")]
    public static SceneObject EightBallOfComputers() => OpenForComputers("computer-8ball", GameMode.Mode8Ball);

    [Place("computer-9ball", "two computer players at 9-ball")]
    public static SceneObject NineBallOfComputers() => OpenForComputers("computer-9ball", GameMode.Mode9Ball);

    [Place("computer-3cushion", "two computer players at 3-cushion")]
    public static SceneObject ThreeCushionOfComputers() => OpenForComputers("computer-3cushion", GameMode.Mode3Cushion);

    [Place("computer-4ball", "two computer players at 4-ball")]
    public static SceneObject FourBallOfComputers() => OpenForComputers("computer-4ball", GameMode.Mode4Ball);

    [Place("clips", "3-cushion with each stroke kept as a clip: R plays the last one again, T sets up its balls, P takes a small picture")]
    public static SceneObject Clips()
    {
        // Set before the scene is built, so that code reading the flag during building already
        // sees it.
        GlobalGameData.Instant.shotClipSave = true;
        SceneObject scene = OpenWithCue("clips", GameMode.Mode3Cushion);
        scene.Children = [new ClipKeys { Name = "Clip keys" }];
        return scene;
    }

    static SceneObject Open(string place, GameMode mode)
    {
        SceneObject scene = MatchScene.Build(mode, MatchType.Exercise);
        scene.Children = [new NextFrame { Name = "Next frame", Place = place }];
        return scene;
    }

    static SceneObject OpenForDevelopers(string place, GameMode mode)
    {
        SceneObject scene = Open(place, mode);
        // This flag lives in global data and not in the scene, so it does not go away with the
        // scene's components.
        GlobalGameData.Instant.localGamePlay = true;
        scene.Children = [new BreakKey { Name = "Break key" }];
        return scene;
    }

    static SceneObject OpenForComputers(string place, GameMode mode)
    {
        SceneObject scene = Open(place, mode);
        scene.Children = [new ComputerSeats { Name = "Computer seats" }];
        return scene;
    }

    sealed class ComputerSeats : Component
    {
        protected override void OnCreated()
        {
            // Seats 0 and 1 must already have players, since a missing one would throw here. That
            // is why this component joins a match scene that has already been built.
            for (int seat = 0; seat < 2; seat++) MatchHelper.GetPlayer(seat)!.aiPlayer = true;
        }
    }

    sealed class NextFrame : Component
    {
        /// <summary>
        /// Has to equal the name in the Place attribute of the method that opened the scene, or the
        /// next frame would open something else.
        /// </summary>
        public required string Place { get; init; }

        protected override void OnFrame()
        {
            // Checked every frame, because the result screen may not exist yet; until it does, the
            // pattern fails and nothing happens. The place opened here brings its own NextFrame,
            // so frames follow one another without end.
            if (InGameResultUI.Instant is { } result && result.isGameOutReady()) Places.Open(Place);
        }
    }
}

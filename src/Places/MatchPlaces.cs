/*
 * Starts matches and races through the lobby's own entry, RoomEntry, with opponents that the
 * server provides. The places differ only in the numbers and the kind of opponent that they pass
 * to Meet or Race. Both build an Arrival that leads to a table: its commands prepare the server,
 * and its action enters the room. Meet also brings the cue that a developer may have chosen in
 * Places.Cue.
 */
namespace Felthaven.Game.Places;

/// <summary>Whole matches on a place's own server, entered from the lobby as players do.</summary>
static class MatchPlaces
{
    /// <summary>
    /// These words go into the server's opponent command as they stand, so they must match what it
    /// understands. Meet also compares with Person to decide who breaks.
    /// </summary>
    const string Computer = "computer", Person = "scripted";

    [Place("match-8ball", "a match of 8-ball against the computer", HasServer = true)]
    public static SceneObject EightBall() => Meet(Computer, 1101);

    [Place("match-8ball-person", "a match of 8-ball against a bot that aims like a person; the bot breaks", HasServer = true)]
    public static SceneObject EightBallPerson() => Meet(Person, 1101);

    [Place("match-8ball-cards", "a match of 8-ball in which cards name the balls to pot", HasServer = true)]
    public static SceneObject Cards() => Meet(Computer, 1104);

    [Place("match-8ball-call", "a match of 8-ball in which each shot has to name its pocket", HasServer = true)]
    public static SceneObject Call() => Meet(Computer, 1109);

    [Place("match-8ball-stakes", "a match of 8-ball in which each potted ball costs the opponent coins", HasServer = true)]
    public static SceneObject Stakes() => Meet(Computer, 5101);

    [Place("match-8ball-all-in", "a match of 8-ball for all the coins of the poorer player", HasServer = true)]
    public static SceneObject AllIn() => Meet(Computer, 1108);

    [Place("match-9ball", "a match of 9-ball against the computer", HasServer = true)]
    public static SceneObject NineBall() => Meet(Computer, 4101);

    [Place("match-9ball-person", "a match of 9-ball against a bot that aims like a person; the bot breaks", HasServer = true)]
    public static SceneObject NineBallPerson() => Meet(Person, 4101);

    [Place("match-3cushion", "a match of 3-cushion against the computer, with the opening roll", HasServer = true)]
    public static SceneObject ThreeCushion() => Meet(Computer, 2102);

    [Place("match-3cushion-person", "a match of 3-cushion against the computer, which begins", HasServer = true)]
    public static SceneObject ThreeCushionPerson() => Meet(Person, 2102);

    [Place("match-3cushion-stakes", "a match of 3-cushion in which each point costs the opponent coins", HasServer = true)]
    public static SceneObject ThreeCushionStakes() => Meet(Computer, 2106);

    [Place("match-4ball", "a match of 4-ball against the computer", HasServer = true)]
    public static SceneObject FourBall() => Meet(Computer, 2101);

    [Place("race-9ball", "a race to nine points at 9-ball against three opponents, each at a table of their own", HasServer = true)]
    public static SceneObject NineRace() => Race(4101, 4201);

    [Place("race-3cushion", "a race at 3-cushion against three opponents, each at a table of their own", HasServer = true)]
    public static SceneObject ThreeCushionRace() => Race(2102, 2201);

    /// <summary>
    /// Takes two rows of the game table: the command names both, but the player enters by the
    /// race's row. For 9-ball it reads "race 4101 4201 2", and 4201 is entered.
    /// </summary>
    static SceneObject Race(int room, int race) => Arrival.Begin(new Arrival
    {
        Nickname = "Mika",
        LeadsToTable = true,
        Commands = ["fill all", "opponent computer 0.5", $"race {room} {race} 2"],
        Then = () => RoomEntry.Enter(TableUtil.Find<BS_GAMETABLE>(race)!),
    });

    /// <summary>
    /// The scripted opponent gets "breaks rival" and any other "breaks person", so the choice of
    /// opponent also settles who begins.
    /// </summary>
    static SceneObject Meet(string opponent, int room) => Arrival.Begin(new Arrival
    {
        Nickname = "Mika",
        LeadsToTable = true,
        Commands = ["fill all", .. Cue, $"opponent {opponent} 0.5", opponent == Person ? "breaks rival" : "breaks person"],
        Then = () =>
        {
            // Looks for the wanted cue among those the player owns and takes the last match by
            // index; the grade isn't compared. With no cue wanted, or none found, the player keeps
            // the current one.
            if (Places.Cue is { } wanted && CueModel.MyCueData.Values.LastOrDefault(cue => cue.Index == wanted.Index) is { } own)
                NetworkSession.Instant.On_rq_cue_change(own.Serial);
            // Entered only after the cue change has been requested, so that the match begins with
            // the wanted cue. The room must be in the game table.
            RoomEntry.Enter(TableUtil.Find<BS_GAMETABLE>(room)!);
        },
    });

    /// <summary>
    /// A wanted cue with index 5302 and grade 4 becomes the single command "cue all 5302 4". Null
    /// gives an empty list, which adds nothing to the commands in Meet.
    /// </summary>
    static IEnumerable<string> Cue => Places.Cue is { } wanted ? [$"cue all {wanted.Index} {wanted.Grade}"] : [];
}

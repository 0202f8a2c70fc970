namespace Felthaven.Game.Places;

/// <summary>Whole matches on a place's own server, entered from the lobby as players do.</summary>
static class MatchPlaces
{
    const string Computer = "computer", Person = "scripted";

    [Place("match-8ball", "a match of 8-ball against the computer", HasServer = true)]
    public static SceneObject EightBall() => Meet(Computer, 1101);

    [Place("match-8ball-person", "... against somebody whose aim and pull one sees; he breaks", HasServer = true)]
    public static SceneObject EightBallPerson() => Meet(Person, 1101);

    [Place("match-8ball-cards", "... where cards say what to pot", HasServer = true)]
    public static SceneObject Cards() => Meet(Computer, 1104);

    [Place("match-8ball-call", "... where each shot names its pocket", HasServer = true)]
    public static SceneObject Call() => Meet(Computer, 1109);

    [Place("match-8ball-stakes", "... where each ball costs the other one coins", HasServer = true)]
    public static SceneObject Stakes() => Meet(Computer, 5101);

    [Place("match-8ball-all-in", "... for all that the poorer one has", HasServer = true)]
    public static SceneObject AllIn() => Meet(Computer, 1108);

    [Place("match-9ball", "a match of 9-ball against the computer", HasServer = true)]
    public static SceneObject NineBall() => Meet(Computer, 4101);

    [Place("match-9ball-person", "... against somebody whose aim and pull one sees; he breaks", HasServer = true)]
    public static SceneObject NineBallPerson() => Meet(Person, 4101);

    [Place("match-3cushion", "a match of 3-cushion against the computer, from the roll of the balls on", HasServer = true)]
    public static SceneObject ThreeCushion() => Meet(Computer, 2102);

    [Place("match-3cushion-person", "... against somebody whose aim and pull one sees; he begins", HasServer = true)]
    public static SceneObject ThreeCushionPerson() => Meet(Person, 2102);

    [Place("match-3cushion-stakes", "... where each point costs the other one coins", HasServer = true)]
    public static SceneObject ThreeCushionStakes() => Meet(Computer, 2106);

    [Place("match-4ball", "a match of 4-ball against the computer", HasServer = true)]
    public static SceneObject FourBall() => Meet(Computer, 2101);

    [Place("race-9ball", "a race to nine points against three others, each at a table of his own", HasServer = true)]
    public static SceneObject NineRace() => Race(4101, 4201);

    [Place("race-3cushion", "... at 3-cushion", HasServer = true)]
    public static SceneObject ThreeCushionRace() => Race(2102, 2201);

    static SceneObject Race(int room, int race) => Arrival.Begin(new Arrival
    {
        Nickname = "Mika",
        LeadsToTable = true,
        Orders = ["fill all", "opponent computer 0.5", $"race {room} {race} 2"],
        Then = () => RoomEntry.Enter(TableUtil.Find<BS_GAMETABLE>(race)!),
    });

    static SceneObject Meet(string opponent, int room) => Arrival.Begin(new Arrival
    {
        Nickname = "Mika",
        LeadsToTable = true,
        Orders = ["fill all", $"opponent {opponent} 0.5", opponent == Person ? "breaks rival" : "breaks person"],
        Then = () => RoomEntry.Enter(TableUtil.Find<BS_GAMETABLE>(room)!),
    });
}

/*
 * Starts carom matches by giving Arrival the orders for the server and a step that enters a room.
 * The places differ only in the room's index and the orders, and Meet holds what they share.
 */
namespace Felthaven.Game.Places;

/// <summary>Whole carom matches over a place's own server.</summary>
static class CaromMatchPlaces
{
    [Place("match-3cushion", "a match of 3-cushion against the computer, from the roll of the balls on", HasServer = true)]
    public static SceneObject ThreeCushion() => Meet(2102);

    [Place("match-4ball", "a match of 4-ball against the computer", HasServer = true)]
    public static SceneObject FourBall() => Meet(2101);

    [Place("match-3cushion-person", "3-cushion against somebody whose aim and pull one sees; he begins", HasServer = true)]
    public static SceneObject ThreeCushionPerson() => Meet(2102, "opponent scripted", "breaks rival");

    [Place("match-3cushion-stakes", "... where each point costs the other one coins", HasServer = true)]
    public static SceneObject Stakes() => Meet(2106);

    /// <summary>
    /// The room is looked up only when Then runs, not when the place is built. Each index passed
    /// here needs a row in BS_GAMETABLE.
    /// </summary>
    static SceneObject Meet(int room, string opponent = "opponent computer", string begins = "breaks person") => Arrival.Begin(new Arrival
    {
        Nickname = "Mika",
        Orders = ["fill all", opponent, begins],
        Then = () => RoomEntry.Enter(TableUtil.Find<BS_GAMETABLE>(room)!),
    });
}

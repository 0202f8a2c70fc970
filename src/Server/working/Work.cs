using Felthaven.Core.Data.Amounts;
using Felthaven.Core.Data.Records;
using Felthaven.Server.Connections;

namespace Felthaven.Server.Working;

/// <summary>
/// One request, or whatever else the server does in one go. It happens wholly or not at all: only when it has come to its end is kept what
/// it changed, and only then do players hear of it.
/// </summary>
public sealed class Work
{
    readonly List<Outgoing> outbox = [];
    readonly List<Action> afterwards = [];
    readonly PROTOCOL asked;
    int part;

    internal Work(GameServer server, Client? client, PROTOCOL asked = default)
    {
        Server = server;
        this.asked = asked;
        Client = client;
        Now = server.Now;
    }

    /// <summary>By the clock on the wall.</summary>
    public DateTime Now { get; }

    /// <summary>The same as messages carry it.</summary>
    public long Seconds => ServerTime.SecondsOf(Now);

    public GameData Data => Server.Data;

    public Random Chance => Server.Chance;

    /// <summary>Who asks.</summary>
    public Player Player => new(this, Client!.Account);

    internal GameServer Server { get; }

    /// <summary>The connection that the request came over.</summary>
    internal Client? Client { get; private set; }

    /// <summary>The row with this index; a request that names one that doesn't exist is refused.</summary>
    public T Row<T>(int index) where T : BS_BASE_DATA => Data.Tables.FindData<T>(index)
        ?? throw new Refused(new rs_error { cmd = (int)Refusal.ServerFailed }, $"{typeof(T).Name} has no row {index}.");

    /// <summary>Where the game finds a picture that doesn't ship with it, told by the address that it knows; empty for none.</summary>
    public string PictureLink(string file) => file == "" ? "" : Server.Settings.Pictures + file;

    /// <summary>What is kept under this number, or a new one. There is one of each kind that belongs to nobody: number 0.</summary>
    public T Get<T>(long number = 0) where T : Kept, new() => Server.Memory.Get<T>(this, number);

    public Player PlayerOf(long serial) => new(this, serial);

    /// <summary>The player whose part bears this mark.</summary>
    public Player? Find<T>(string mark) where T : PlayerPart => Server.Memory.Find<T>(mark) is { } serial ? PlayerOf(serial) : null;

    /// <summary>Deletes the account and all that belonged to it.</summary>
    public void Remove(Player player) => Server.Memory.RemovePlayer(player.Serial);

    /// <summary>Forgets something that belongs to no player and has no marks.</summary>
    public void Remove(Kept kept) => Server.Memory.Remove(kept);

    public IReadOnlyCollection<long> PlayersHere => [.. Server.Clients.Players];

    /// <summary>
    /// Answers who has asked. The order of calls doesn't matter where the game needs another one: new and changed goods leave first, then
    /// the balances, which nobody needs to send, then the list of rewards, then all else. An error says which request it refuses.
    /// </summary>
    public void Answer(Response message)
    {
        if (message is rs_error error) error.param = (int)asked;
        if (Client != null) outbox.Add(new(Client, 0, part, PlaceOf(message), message));
    }

    public void Tell(long player, Response message) => outbox.Add(new(null, player, part, PlaceOf(message), message));

    /// <summary>Also those who have not signed in yet.</summary>
    public void TellEverybody(Response message)
    {
        foreach (Client client in Server.Clients.All.Where(client => client.HasGreeted))
            outbox.Add(new(client, 0, part, PlaceOf(message), message));
    }

    /// <summary>What is told from here on leaves after everything before, whatever it is.</summary>
    public void Then() => part++;

    /// <summary>Does something later, if this request comes to its end; under a name only once, however often it is planned until then.</summary>
    public void After(TimeSpan time, Action<Work> deed, string name = "") => afterwards.Add(() => Server.Plans.Add(time, () => Server.Do(deed), name));

    /// <summary>A number that nothing else has.</summary>
    public long NewSerial() => Get<Serials>().Next();

    /// <summary>From now on the connection speaks for this player.</summary>
    internal void SignIn(Player player) => afterwards.Add(() => Server.Clients.SignIn(Client!, player.Serial));

    internal void SignOut() => afterwards.Add(() => Server.Clients.SignOut(Client!));

    /// <summary>Ends the player's other connection and tells its game why.</summary>
    internal void DropElsewhere(Player player, byte reason)
    {
        if (Server.Clients.Of(player.Serial) is { } other && other != Client) Drop(other, reason);
    }

    internal void Drop(Client client, byte reason) => afterwards.Add(() =>
    {
        client.Send(new rs_force_disconnect { reason = reason });
        client.Connection.Disconnect();
    });

    /// <summary>For what is not kept: connections and their state change only with the end of the request.</summary>
    internal void Afterwards(Action deed) => afterwards.Add(deed);

    internal void Finish(IEnumerable<Kept> changed)
    {
        part = 0;
        foreach (PlayerPart kept in changed.OfType<PlayerPart>())
            if (kept.News() is { } news) Tell(kept.Number, news);
        foreach (Action deed in afterwards) deed();
        foreach (Outgoing message in outbox.OrderBy(message => message.Part).ThenBy(message => message.Place))
            (message.Client ?? Server.Clients.Of(message.Player))?.Send(message.Message);
        // All that is kept knows its last request, perhaps for months: neither the line nor what was said may last as long.
        outbox.Clear();
        afterwards.Clear();
        Client = null;
    }

    static int PlaceOf(Response message) => message switch
    {
        rs_cue_create or rs_piece_create or rs_piece_update or rs_consumable_create or rs_consumable_update or rs_char_create or rs_char_update
            or rs_message_pack_create or rs_box_create or rs_box_update => 0,
        rs_user_update => 1,
        rs_level_up => 2,
        rs_reward_item_list => 3,
        _ => 4,
    };

    readonly record struct Outgoing(Client? Client, long Player, int Part, int Place, Response Message);
}

using Felthaven.Core.Data.Records;
using Felthaven.Server.Connections;

namespace Felthaven.Server.Requests;

/// <summary>
/// One request, or anything else that the server does in one go. It happens wholly or not at all: only at its end are changes stored and
/// messages sent.
/// </summary>
public sealed class RequestContext
{
    /// <summary>
    /// Short, because a single timer until a date would end too late if summer time begins, somebody sets the machine's clock, or the
    /// machine sleeps.
    /// </summary>
    static readonly TimeSpan betweenLooks = TimeSpan.FromMinutes(1);

    readonly List<Outgoing> outbox = [];
    readonly List<Action> whenDone = [];
    readonly PROTOCOL asked;
    int batch;

    internal RequestContext(GameServer server, Client? client, PROTOCOL asked = default)
    {
        Server = server;
        this.asked = asked;
        Client = client;
        Now = server.Now;
    }

    /// <summary>Wall-clock time at which the request began.</summary>
    public DateTime Now { get; }

    /// <summary>The current day, for all that comes once a day.</summary>
    public DateTime Today => Get<CurrentDay>().Today;

    /// <summary><see cref="Now"/>, as messages carry it.</summary>
    public long Seconds => Timestamp.Of(Now);

    public GameData Data => Server.Data;

    public Random Random => Server.Random;

    /// <summary>The player who has sent the request.</summary>
    public Player Player => new(this, Client!.Account);

    internal GameServer Server { get; }

    /// <summary>Whether this was scheduled by <see cref="NextStep"/>.</summary>
    internal bool IsStep { get; private set; }

    /// <summary>The connection that the request came over.</summary>
    internal Client? Client { get; }

    /// <summary>The row with this index; a request that names one that doesn't exist is refused.</summary>
    public T Row<T>(int index) where T : BS_BASE_DATA => Data.Tables.FindData<T>(index)
        ?? throw new RefusedException(new rs_error { cmd = (int)Refusal.ServerFailed }, $"{typeof(T).Name} has no row {index}.");

    /// <summary>
    /// Link to a picture that doesn't ship with the game; empty for none. Each client gets it with the address at which it reaches the
    /// server.
    /// </summary>
    public string PictureLink(string file) => file == "" ? "" : Server.Settings.Pictures + file;

    /// <summary>What is stored under this number, or a new object. Where there is only one of a kind, its number is 0.</summary>
    public T Get<T>(long number = 0) where T : Entity, new() => Server.Entities.Get<T>(this, number);

    public Player PlayerOf(long serial) => new(this, serial);

    /// <summary>Finds a player by a text, like a name, with which <see cref="Entity.Mark"/> has marked this part.</summary>
    public Player? Find<T>(string mark) where T : PlayerPart => Server.Entities.Find<T>(mark) is { } serial ? PlayerOf(serial) : null;

    /// <summary>Deletes the account and all that belonged to it.</summary>
    public void Remove(Player player) => Server.Entities.RemovePlayer(player.Serial);

    /// <summary>Deletes something that belongs to no player and has no marks.</summary>
    public void Remove(Entity entity) => Server.Entities.Remove(entity);

    /// <summary>Players, clubs, shots or cups by their scores. Each list has a name of its own, and is empty at first.</summary>
    public ScoreList Scores(string list) => Server.Entities.Scores.Get(list);

    /// <summary>Places a player, club, shot or cup in a list; a score of 0 or less takes it out.</summary>
    public void SetScore(string list, long number, long score) => Server.Entities.Scores.Set(list, number, score);

    /// <inheritdoc cref="Storage.Scores.RemoveSome"/>
    public bool RemoveSomeScores(string list) => Server.Entities.Scores.RemoveSome(list);

    /// <inheritdoc cref="Storage.Scores.RemoveSomeOfAll"/>
    public bool RemoveSomeScoresOfAll(string start) => Server.Entities.Scores.RemoveSomeOfAll(start);

    /// <summary>Serials of all players who are connected. To do something for each of them, use <see cref="ForOnlinePlayers"/>.</summary>
    public IReadOnlyCollection<long> OnlinePlayers => Server.Clients.Players;

    /// <summary>
    /// Answers the client that has sent the request. Messages leave in the order that clients need, whatever the order of the calls: new
    /// and changed goods, balances, which are sent automatically, a new level, rewards, then all else. An error says which request it
    /// refuses.
    /// </summary>
    public void Answer(Response message)
    {
        if (message is rs_error error) error.param = (int)asked;
        if (Client != null) Enqueue(Client, 0, message);
    }

    public void Send(long player, Response message) => Enqueue(null, player, message);

    /// <summary>Also reaches players who haven't signed in yet.</summary>
    public void SendToAll(Response message) =>
        InSteps(
            Server.Clients.All.Where(static client => client.IsHandshakeDone), 500,
            (context, client) => context.Enqueue(client, 0, message));

    /// <summary>Does something for each player who is connected.</summary>
    public void ForOnlinePlayers(Action<Player> action) => InSteps(OnlinePlayers, 20, (context, player) =>
    {
        if (context.OnlinePlayers.Contains(player)) context.DoOrSkip(player, () => action(context.PlayerOf(player)));
    });

    /// <summary>
    /// Does something for a player or a club, unless this release doesn't know something of theirs: a value in the file, or a row of the
    /// tables. Then the log says so, and the request can go on with the others.
    /// </summary>
    /// <returns>Whether it is done.</returns>
    internal bool DoOrSkip(long serial, Action action)
    {
        try
        {
            action();
            return true;
        }
        catch (Exception problem) when (problem is InvalidDataException or RefusedException)
        {
            // The message about an unreadable value names its owner, and is the same wherever that value is needed.
            Server.Requests.LogOnce(problem is RefusedException ? $"{serial} is passed over. {problem.Message}" : problem.Message);
            return false;
        }
    }

    /// <summary>Like <see cref="DoOrSkip"/>, for something that is only looked up.</summary>
    /// <param name="serial">Of a player or a club.</param>
    /// <param name="read">Finds it.</param>
    /// <param name="otherwise">What is returned if it can't be read.</param>
    internal T ReadOrDefault<T>(long serial, Func<T> read, T otherwise)
    {
        T found = otherwise;
        DoOrSkip(serial, () => found = read());
        return found;
    }

    /// <summary>Messages from here on leave after all earlier ones, whatever their kind.</summary>
    public void NextBatch() => batch++;

    /// <summary>
    /// Does something later, if this request succeeds. Actions with the same name become one, for the earliest of their times.
    /// </summary>
    public void After(TimeSpan time, Action<RequestContext> action, string name = "") =>
        whenDone.Add(() => Server.Requests.Schedule(time, action, name));

    /// <summary>
    /// Like <see cref="After"/>, but at a date. If the machine's clock is set back meanwhile, it is done at once: the date may come from a
    /// wrong clock. So the action has to look whether it is time, and schedule itself again if it isn't.
    /// </summary>
    public void At(DateTime date, Action<RequestContext> action, string name = "")
    {
        TimeSpan rest = date - Now;
        After(rest < betweenLooks ? rest : betweenLooks, Look, name);

        void Look(RequestContext later)
        {
            if (later.Now < date && date - later.Now < rest) later.At(date, action, name);
            else action(later);
        }
    }

    /// <summary>
    /// Like <see cref="After"/>, for one of many steps that together go through all accounts or clubs. What only the step needs doesn't
    /// stay in memory, where it would take the place of what players use.
    /// </summary>
    internal void NextStep(TimeSpan time, Action<RequestContext> action, string name = "")
    {
        After(time, Step, name);

        void Step(RequestContext context)
        {
            context.IsStep = true;
            action(context);
        }
    }

    /// <summary>A number that nothing else has.</summary>
    public long NewSerial() => Get<Serials>().Next();

    /// <summary>From now on, requests over this connection come from this player.</summary>
    internal void SignIn(Player player) => whenDone.Add(() => Server.Clients.SignIn(Client!, player.Serial));

    internal void SignOut() => whenDone.Add(() => Server.Clients.SignOut(Client!));

    /// <summary>Ends the player's other connection and tells the client there why.</summary>
    internal void DisconnectElsewhere(Player player, byte reason)
    {
        if (Server.Clients.Find(player.Serial) is { } other && other != Client) Disconnect(other, reason);
    }

    internal void Disconnect(Client client, byte reason) => whenDone.Add(() =>
    {
        client.Send(new rs_force_disconnect { reason = reason });
        client.Connection.Disconnect();
    });

    /// <summary>
    /// Does something at the end of the request, if it succeeds. For connections and whatever else isn't stored, and couldn't be undone.
    /// </summary>
    internal void WhenDone(Action action) => whenDone.Add(action);

    /// <summary>
    /// Does something for the first of many at once, and for the others in further steps with pauses between them: for thousands together,
    /// it would keep all requests waiting.
    /// </summary>
    internal void InSteps<T>(IEnumerable<T> all, int atOnce, Action<RequestContext, T> action)
    {
        T[][] steps = [.. all.Chunk(atOnce)];
        if (steps.Length > 0) Do(this, 0);
        if (steps.Length > 1) whenDone.Add(() => Schedule(1));

        void Do(RequestContext context, int step)
        {
            foreach (T one in steps[step]) action(context, one);
        }

        void Schedule(int step) => Server.Scheduler.Add(Steps.Pause, () =>
        {
            Server.Requests.DoWithRetries(context => Do(context, step));
            // Even if this step has failed.
            if (step + 1 < steps.Length) Schedule(step + 1);
        });
    }

    internal void Finish(List<Entity> changed)
    {
        batch = 0;
        foreach (Entity entity in changed)
            if (entity is PlayerPart owned && owned.UpdateMessage() is { } update) Send(entity.Number, update);
        foreach (Action action in whenDone) action();
        foreach (Outgoing message in outbox)
            (message.Client ?? Server.Clients.Find(message.Player))?.Send(message.Message);
    }

    /// <summary>Puts a message behind all that leave before it.</summary>
    void Enqueue(Client? client, long player, Response message)
    {
        (int Batch, int Priority) order = (batch, PriorityOf(message));
        int index = outbox.Count;
        while (index > 0 && outbox[index - 1].Order.CompareTo(order) > 0) index--;
        outbox.Insert(index, new(client, player, order, message));
    }

    static int PriorityOf(Response message) => message switch
    {
        rs_cue_create or rs_piece_create or rs_piece_update or rs_consumable_create
            or rs_consumable_update or rs_char_create or rs_char_update
            or rs_message_pack_create or rs_box_create or rs_box_update => 0,
        rs_user_update => 1,
        rs_level_up => 2,
        rs_reward_item_list => 3,
        _ => 4,
    };

    readonly record struct Outgoing(Client? Client, long Player, (int Batch, int Priority) Order, Response Message);
}

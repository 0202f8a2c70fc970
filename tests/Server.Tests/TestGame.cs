namespace Felthaven.Server.Tests;

/// <summary>A client that talks to the server as the game does, without a game behind it.</summary>
public sealed class TestGame
{
    readonly MessageConnection connection;
    readonly SessionKey key;
    readonly LoginCipher cipher;

    public TestGame(GameServer server, ConnectionSettings settings)
    {
        (key, cipher) = (new(settings), new(settings));
        connection = new(new(settings.Scramble), _ => true);
        connection.Received += Heard.Add;
        connection.Connect(server.ConnectInProcess);
    }

    /// <summary>All messages since the last request.</summary>
    public List<Message> Heard { get; } = [];

    public bool IsConnected
    {
        get
        {
            connection.Poll();
            return connection.IsConnected;
        }
    }

    /// <summary>The account's ids, as the game stores them.</summary>
    public (List<sbyte> Public, List<sbyte> Private) Ids { get; set; }

    public long Serial { get; private set; }

    /// <summary>Receives messages that answer no request.</summary>
    public void Listen() => connection.Poll();

    /// <summary>Sends a request and returns all that comes back at once.</summary>
    public List<Message> Ask(Request request)
    {
        Heard.Clear();
        connection.Send(request);
        connection.Poll();
        return [.. Heard];
    }

    /// <summary>Sends a request and returns its answer of this type, of which there has to be exactly one.</summary>
    public T Ask<T>(Request request) where T : Response
    {
        List<Message> answers = Ask(request);
        T[] fitting = [.. answers.OfType<T>()];
        if (fitting.Length != 1)
            Assert.Fail($"{request} should bring one {typeof(T).Name}, and brought {(answers.Count == 0 ? "nothing" : string.Join(", ", answers))}.");
        return fitting[0];
    }

    public void DoHandshake()
    {
        key.Accept(Ask<rs_handshake>(new rq_handshake()).key);
        cipher.SetKey(key.Text);
    }

    public void Register(string device, bool again = false)
    {
        var answer = Ask<rs_regist_account>(new rq_regist_account { email = cipher.Encrypt(device), recovery = (sbyte)(again ? 1 : 0) });
        Assert.Equal(1, answer.result);
        Ids = (key.Decipher(answer.publicId), key.Decipher(answer.privateId));
    }

    public rs_login SignIn()
    {
        var answer = Ask<rs_login>(new rq_uid_login { publicId = key.Encipher(Ids.Public), privateId = key.Encipher(Ids.Private) });
        Serial = answer.userSerial;
        return answer;
    }

    public rs_login SignInWith((List<sbyte> Public, List<sbyte> Private) ids)
    {
        Ids = ids;
        return SignIn();
    }

    public void Disconnect() => connection.Disconnect();
}

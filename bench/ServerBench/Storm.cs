using System.Collections;
using System.Net.Sockets;
using System.Reflection;

namespace Felthaven.ServerBench;

/// <summary>Sends a server frames that no client would send, while a player goes on playing.</summary>
public static class Storm
{
    static readonly FrameCodec codec = new(ConnectionSettings.Load().Scramble);

    public static async Task<string> Check(int count)
    {
        using Child server = new(Host.Command);
        int port = int.Parse(server.Lines.ReadLine()!);
        using Guest player = new();
        await player.SignIn(port);
        await Throw(port, Math.Min(count, 50_000), 0);
        long before = server.Memory;

        Task storm = Task.WhenAll(Enumerable.Range(1, 4).Select(thrower => Task.Run(() => Throw(port, count / 4, thrower))));
        double slowest = 0;
        while (!storm.IsCompleted)
        {
            slowest = Math.Max(slowest, await player.Time<rs_user_info>(new rq_user_info { userSerial = player.Serial }));
            await Task.Delay(5);
        }

        await storm;
        return $"{count} frames: the player's slowest answer took {slowest:n0} ms, the server grew from {before >> 20} to {server.Memory >> 20} MB";
    }

    /// <summary>Sends random frames, and connects again whenever the server closes the connection.</summary>
    public static async Task Throw(int port, int count, int seed)
    {
        Random random = new(seed);
        byte[] frame = new byte[2 * FrameCodec.LargestFrame];
        for (int thrown = 0; thrown < count;)
        {
            using Socket socket = new(AddressFamily.InterNetwork, SocketType.Stream, ProtocolType.Tcp) { NoDelay = true };
            await socket.ConnectAsync("127.0.0.1", port);
            try
            {
                if (random.Next(2) == 0) await SignIn(socket);
                _ = Drain(socket);
                for (int left = random.Next(2000); left > 0 && thrown < count; left--, thrown++)
                    await socket.SendAsync(frame.AsMemory(0, Make(frame, random, Catalogue.SentRequests)));
            }
            catch (SocketException)
            {
                // The server has closed the connection.
            }
        }
    }

    /// <summary>
    /// Makes a frame and returns its size. Most frames are valid but senseless; some are damaged, cut short or wholly random.
    /// </summary>
    public static int Make(byte[] frame, Random random, ReadOnlySpan<PROTOCOL> kinds)
    {
        int size = codec.Write(MakeMessage(random, kinds), frame);
        switch (random.Next(1000))
        {
            case < 900: break;
            case < 980: frame[4 + random.Next(size - 4)] ^= (byte)random.Next(1, 256); break;
            case < 996:
                // A valid header with a random size, followed by random bytes.
                size = random.Next(5, FrameCodec.LargestFrame);
                random.NextBytes(frame.AsSpan(4, size - 4));
                (frame[0], frame[1]) = ((byte)size, (byte)(size >> 8));
                break;
            // Cut short: the server takes the next frame for the rest of this one, and can't read anything after that.
            case < 998: size = random.Next(1, size); break;
            default: random.NextBytes(frame.AsSpan(0, size)); break;
        }

        return size;
    }

    static async Task SignIn(Socket socket)
    {
        await Ask<rs_handshake>(socket, new rq_handshake());
        rs_regist_account ids = await Ask<rs_regist_account>(socket, new rq_regist_account());
        await Ask<rs_login>(socket, new rq_uid_login { publicId = ids.publicId, privateId = ids.privateId });
    }

    static async Task<T> Ask<T>(Socket socket, Request request) where T : Response
    {
        byte[] frame = new byte[FrameCodec.LargestFrame];
        await socket.SendAsync(frame.AsMemory(0, codec.Write(request, frame)));
        while (true)
        {
            await ReceiveAll(socket, frame.AsMemory(0, 2));
            int size = frame[0] | (frame[1] << 8);
            await ReceiveAll(socket, frame.AsMemory(2, size - 2));
            if (codec.Read(frame.AsSpan(0, size)) is T answer) return answer;
        }
    }

    static async Task ReceiveAll(Socket socket, Memory<byte> bytes)
    {
        while (bytes.Length > 0)
        {
            int count = await socket.ReceiveAsync(bytes);
            if (count == 0) throw new SocketException((int)SocketError.ConnectionReset);
            bytes = bytes[count..];
        }
    }

    /// <summary>Reads the server's answers and ignores them, so that they don't fill up the connection.</summary>
    static async Task Drain(Socket socket)
    {
        byte[] bytes = new byte[1 << 16];
        try
        {
            while (await socket.ReceiveAsync(bytes) > 0)
            {
            }
        }
        catch (Exception end) when (end is SocketException or ObjectDisposedException)
        {
            // Either end may close the connection.
        }
    }

    /// <summary>Makes a message of one of these kinds, with random contents.</summary>
    static Message MakeMessage(Random random, ReadOnlySpan<PROTOCOL> kinds)
    {
        Message message = Catalogue.Create(kinds[random.Next(kinds.Length)])!;
        foreach (FieldInfo field in message.GetType().GetFields())
            field.SetValue(message, Fill(field.FieldType, random));
        return message;
    }

    static object Fill(Type type, Random random)
    {
        if (type == typeof(string)) return new string((char)random.Next(32, 0x3000), random.Next(40));
        if (!type.IsGenericType) return Convert.ChangeType(random.Next(3) == 0 ? random.Next(128) : random.Next(20), type, null);
        IList list = (IList)Activator.CreateInstance(type)!;
        for (int left = random.Next(40); left > 0; left--) list.Add(Fill(type.GenericTypeArguments[0], random));
        return list;
    }
}

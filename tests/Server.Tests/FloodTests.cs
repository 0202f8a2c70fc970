/*
 * Checks two limits of the server: requests a second from one connection, and the number of silent
 * connections. The first test uses clients within the process and the test's clock, so the
 * expected counts follow from the seconds passed; the second opens real sockets.
 */
using System.Net;
using System.Net.Sockets;

namespace Felthaven.Server.Tests;

/// <summary>A server that limits how many requests a second it takes from one connection.</summary>
public sealed class FloodTests : ServerTest
{
    protected override int MostRequests => 50;

    [Fact]
    public void A_client_that_floods_the_server_is_slowed_down_and_finally_disconnected()
    {
        TestGame anna = SignIn("Anna's computer"), ben = SignIn("Ben's computer");
        int answers = 0;
        // The clock stands still meanwhile, so one second's allowance at most is answered and the
        // rest waits.
        Flood(400);
        Assert.InRange(answers, 1, MostRequests);
        anna.Ask<rs_alive>(new rq_alive());
        ben.Heard.Clear();
        Go(seconds: 4);
        ben.Listen();
        // Four seconds at 50 requests make about 200 answers, give or take one second's worth.
        Assert.InRange(ben.Heard.Count, 3 * MostRequests, 5 * MostRequests);
        // Nine seconds allow 450 requests, enough to work off all 400, so the next request gets
        // its own answer again.
        Go(seconds: 5);
        ben.Listen();
        ben.Ask<rs_alive>(new rq_alive());

        // At 50 a second these would take 40 seconds.
        Flood(2000);
        Go(seconds: 15);
        Assert.Equal((true, false), (anna.IsConnected, ben.IsConnected));

        void Flood(int requests)
        {
            for (; requests > 0; requests--) answers += ben.Ask(new rq_alive()).Count;
        }

        void Go(int seconds)
        {
            for (int tenths = 10 * seconds; tenths > 0; tenths--) PassSeconds(0.1);
        }
    }

    /// <summary>
    /// Each has an address of its own, so only their age counts. A player's new connection is silent at first, too, but stays.
    /// </summary>
    [Fact]
    public async Task Of_too_many_silent_connections_the_oldest_has_to_go()
    {
        const int Most = 1000, Extra = 20;
        int port = Server.Listen(0);
        List<Socket> sockets = [];
        for (int caller = 0; caller < Most + Extra; caller++)
        {
            Socket socket = new(AddressFamily.InterNetwork, SocketType.Stream, ProtocolType.Tcp);
            socket.Bind(new IPEndPoint(new IPAddress([127, 0, (byte)(1 + (caller / 250)), (byte)(1 + (caller % 250))]), 0));
            await socket.ConnectAsync(IPAddress.Loopback, port);
            sockets.Add(socket);
        }

        byte[] none = new byte[1];
        foreach (Socket oldest in sockets[..Extra]) Assert.Equal(0, await oldest.ReceiveAsync(none));
        // A closed socket would count as readable, so this shows that the others are still open.
        Assert.DoesNotContain(sockets[Extra..], static socket => socket.Poll(0, SelectMode.SelectRead));
        foreach (Socket socket in sockets) socket.Dispose();
    }
}

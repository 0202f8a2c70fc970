using System.Net;
using System.Net.Sockets;

namespace Felthaven.Server.Tests.Connections;

public sealed class ListenerTests : ServerTest
{
    /// <summary>The game on the server's own machine looks for it nowhere else.</summary>
    [Fact]
    public void A_server_at_another_address_can_be_reached_at_the_loopback_address_too()
    {
        int port = Server.Listen(0, IPAddress.Parse("127.0.0.2"));
        Connect();
        Server.RunCommand("refuse on");
        // The failure shows that it was this server that answered before.
        Assert.Throws<SocketException>(Connect);
        Server.RunCommand("refuse off");
        Connect();

        void Connect()
        {
            using TcpClient game = new();
            game.Connect(IPAddress.Loopback, port);
        }
    }
}

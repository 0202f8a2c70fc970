using System.Net;
using System.Net.Sockets;

namespace Felthaven.Server.Connections;

/// <summary>
/// The address by which limits count clients. A home has one IPv4 address, but 2^64 IPv6 addresses: only their first half tells homes
/// apart.
/// </summary>
public static class HomeAddress
{
    const int Half = 8;

    public static IPAddress Of(Socket socket) => Of(((IPEndPoint)socket.RemoteEndPoint!).Address);

    public static IPAddress Of(IPAddress address)
    {
        if (address.IsIPv4MappedToIPv6) return address.MapToIPv4();
        if (address.AddressFamily != AddressFamily.InterNetworkV6) return address;
        byte[] bytes = address.GetAddressBytes();
        Array.Clear(bytes, Half, bytes.Length - Half);
        return new(bytes);
    }
}

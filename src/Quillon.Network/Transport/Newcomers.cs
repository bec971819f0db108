using System.Buffers.Binary;
using System.Diagnostics;
using System.Net;
using LiteNetLib;

namespace Quillon.Network;

/// <summary>Links whose other end hasn't said who it is, the oldest first. They never take the place of somebody who has.</summary>
internal sealed class Newcomers
{
    private static readonly TimeSpan Patience = TimeSpan.FromSeconds(5); // a bad line needs less to say who is there

    private readonly List<(LiteNetPeer Peer, ulong Home, long Since)> _links = [];

    public void Add(LiteNetPeer peer) => _links.Add((peer, HomeOf(peer.Address), Stopwatch.GetTimestamp()));

    public void Remove(LiteNetPeer peer)
    {
        var at = _links.FindIndex(link => link.Peer == peer);
        if (at >= 0)
            _links.RemoveAt(at);
    }

    public void Clear() => _links.Clear();

    /// <summary>False while an address has as many as it may, and all of them are new.</summary>
    public bool MakeRoom(IPAddress address, int most)
    {
        var home = HomeOf(address);
        if (_links.Count(link => link.Home == home) < most)
            return true;

        var oldest = _links.Find(link => link.Home == home);
        return Stopwatch.GetElapsedTime(oldest.Since) > Patience && Drop(oldest.Peer);
    }

    /// <summary>False without any.</summary>
    public bool DropOldest() => _links.Count > 0 && Drop(_links[0].Peer);

    private bool Drop(LiteNetPeer peer)
    {
        Remove(peer);
        peer.Disconnect();
        return true;
    }

    /// <summary>Of the long addresses a single home has billions, which begin alike.</summary>
    private static ulong HomeOf(IPAddress address)
    {
        Span<byte> bytes = stackalloc byte[16];
        bytes.Clear();
        address.TryWriteBytes(bytes, out _);
        return BinaryPrimitives.ReadUInt64BigEndian(bytes);
    }
}

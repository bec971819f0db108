using System.Buffers.Binary;
using System.Diagnostics;
using System.Net;
using LiteNetLib;

namespace Quillon.Network;

/// <summary>Links whose other end hasn't said who it is, the oldest first. They never take the place of somebody who has.</summary>
internal sealed class Newcomers
{
    private const int MostWaiting = 10_000;

    private static readonly TimeSpan Shelter = TimeSpan.FromSeconds(0.5); // mostly enough to say who is there

    private readonly List<(LiteNetPeer Peer, ulong Home, long Since)> _links = [];
    private readonly HashSet<IPEndPoint> _waiting = []; // they have asked in vain

    public void Add(LiteNetPeer peer) => _links.Add((peer, HomeOf(peer.Address), Stopwatch.GetTimestamp()));

    public void Remove(LiteNetPeer peer)
    {
        var at = _links.FindIndex(link => link.Peer == peer);
        if (at >= 0)
            _links.RemoveAt(at);
    }

    public void Clear()
    {
        _links.Clear();
        _waiting.Clear();
    }

    /// <summary>
    /// An address has only so many. Whoever asks for the first time may take the place of the oldest; whoever has to wait gets one
    /// that is free. So a crowd is in after a moment, and those who hold places in silence keep nobody out.
    /// </summary>
    public bool MakeRoom(IPEndPoint from, int most)
    {
        var home = HomeOf(from.Address);
        if (_links.Count(link => link.Home == home) < most)
            return true;

        if (_waiting.Count >= MostWaiting)
            _waiting.Clear();
        var oldest = _links.Find(link => link.Home == home);
        return _waiting.Add(from) && Stopwatch.GetElapsedTime(oldest.Since) > Shelter && Drop(oldest.Peer);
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

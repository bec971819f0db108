namespace Quillon.Audio;

/// <summary>A short sound in half the memory of a <see cref="MemoryClip"/>, see <see cref="PackedSound"/>. It is unpacked while it plays.</summary>
public sealed class PackedClip : AudioClip
{
    private readonly byte[] _packed;

    /// <param name="packed">A whole <see cref="PackedSound"/>.</param>
    public PackedClip(byte[] packed) : this(packed, PackedSound.ReadHeader(new MemoryStream(packed))) { }

    private PackedClip(byte[] packed, (int Channels, int Frames) header) : base(header.Channels, header.Frames) => _packed = packed;

    public override void Read(int start, Span<float> destination)
    {
        Span<short> unpacked = stackalloc short[PackedSound.PacketFrames * Channels];
        var bytes = PackedSound.ChannelBytes * Channels;
        for (var (packet, skipped) = Math.DivRem(start, PackedSound.PacketFrames); destination.Length > 0; (packet, skipped) = (packet + 1, 0))
        {
            PackedSound.Unpack(_packed.AsSpan(PackedSound.HeaderBytes + packet * bytes, bytes), Channels, unpacked);
            var wanted = unpacked.Slice(skipped * Channels, Math.Min(unpacked.Length - skipped * Channels, destination.Length));
            PcmConvert.ToFloat(wanted, destination[..wanted.Length]);
            destination = destination[wanted.Length..];
        }
    }
}

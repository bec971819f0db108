namespace Quillon.Audio;

/// <summary>A short sound in half the memory of a <see cref="MemoryClip"/>, see <see cref="PackedSound"/>. It is unpacked while it plays.</summary>
public sealed class PackedClip(int channels, ReadOnlySpan<short> samples) : AudioClip(channels, samples.Length / channels)
{
    private readonly byte[] _packed = PackedSound.Pack(channels, samples);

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

/*
 * Speech goes through the Concentus library, and each call to create gives a coder that keeps its
 * own state from packet to packet. The static constructor runs before the first instance exists,
 * so the choice of library is settled before either factory method asks for a coder.
 */
using Concentus;
using Concentus.Enums;

namespace Quillon.Audio.Voice;

/// <summary>Runs everywhere, but leaves garbage for each packet, whatever its settings.</summary>
public sealed class ManagedOpus : ISpeechCodec
{
    static ManagedOpus() => OpusCodecFactory.AttemptToUseNativeLibrary = false; // this room makes no native calls

    public ISpeechEncoder CreateEncoder()
    {
        var encoder = OpusCodecFactory.CreateEncoder(AudioFormat.SampleRate, 1, OpusApplication.OPUS_APPLICATION_VOIP);
        (encoder.Bitrate, encoder.Complexity) = (ISpeechCodec.Bitrate, ISpeechCodec.Complexity);
        encoder.MaxBandwidth = OpusBandwidth.OPUS_BANDWIDTH_WIDEBAND; // all that speech needs, at half the work
        return new Encoder(encoder);
    }

    public ISpeechDecoder CreateDecoder() => new Decoder(OpusCodecFactory.CreateDecoder(AudioFormat.SampleRate, 1));

    private sealed class Encoder(IOpusEncoder opus) : ISpeechEncoder
    {
        /// <summary>
        /// With one channel, the length of the span is also the number of samples per channel that
        /// the library wants.
        /// </summary>
        public int Encode(ReadOnlySpan<float> samples, Span<byte> packet) => opus.Encode(samples, samples.Length, packet, packet.Length);
    }

    private sealed class Decoder(IOpusDecoder opus) : ISpeechDecoder
    {
        public int Decode(ReadOnlySpan<byte> packet, Span<float> samples)
        {
            try
            {
                return opus.Decode(packet, samples, samples.Length);
            }
            catch (Exception e) when (e is OpusException or ArgumentException or IndexOutOfRangeException)
            {
                // Zero tells the caller that the packet was broken; other kinds of exception pass
                // through.
                return 0;
            }
        }
    }
}

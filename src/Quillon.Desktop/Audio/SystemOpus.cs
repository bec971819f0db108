/*
 * Calls the Opus library of the system through function pointers that are looked up by name. An
 * instance comes only from Find, once the library is loaded, and then makes encoders and decoders.
 * Each of these owns a byte array that the library fills as its state, first by the init call and
 * then by every packet, so packets of one stream have to go through one coder in their order.
 */
using System.Runtime.InteropServices;
using Quillon.Audio;
using Quillon.Audio.Voice;

namespace Quillon.Desktop.Audio;

/// <summary>The system's Opus library, which leaves no garbage. Its states lie in pinned arrays, so nobody has to free them.</summary>
public sealed unsafe class SystemOpus : ISpeechCodec
{
    private const int Voip = 2048, SetBitrate = 4002, SetMaxBandwidth = 4004, SetComplexity = 4010, Wideband = 1103;

    private readonly nint _library;

    private SystemOpus(nint library) => _library = library;

    /// <summary>Null where the system has none. macOS isn't asked: it passes the library's settings in another way.</summary>
    public static SystemOpus? Find() =>
        !OperatingSystem.IsMacOS() && NativeLibrary.TryLoad(OperatingSystem.IsWindows() ? "opus.dll" : "libopus.so.0", out var library)
            ? new(library)
            : null;

    public ISpeechEncoder CreateEncoder()
    {
        // The order matters: init fills the raw bytes, and only then can settings be written into
        // them.
        var state = CreateState("opus_encoder_get_size");
        // The C function takes a variable list of arguments; here it is called as if it had
        // exactly three, which suits settings that carry one integer.
        var set = (delegate* unmanaged<byte*, int, int, int>)Export("opus_encoder_ctl");
        fixed (byte* encoder = state)
        {
            Check(((delegate* unmanaged<byte*, int, int, int, int>)Export("opus_encoder_init"))(encoder, AudioFormat.SampleRate, 1, Voip));
            Check(set(encoder, SetBitrate, ISpeechCodec.Bitrate));
            Check(set(encoder, SetComplexity, ISpeechCodec.Complexity));
            Check(set(encoder, SetMaxBandwidth, Wideband));
        }

        return new Encoder(state, Export("opus_encode_float"));
    }

    public ISpeechDecoder CreateDecoder()
    {
        var state = CreateState("opus_decoder_get_size");
        fixed (byte* decoder = state)
            Check(((delegate* unmanaged<byte*, int, int, int>)Export("opus_decoder_init"))(decoder, AudioFormat.SampleRate, 1));
        return new Decoder(state, Export("opus_decode_float"));
    }

    /// <summary>
    /// Opus reports errors as negative numbers, and other results pass through: 60 bytes written
    /// come back as 60, while -1 throws.
    /// </summary>
    private static int Check(int result) => result >= 0 ? result : throw new InvalidOperationException($"The speech codec failed with {result}");

    private nint Export(string name) => NativeLibrary.GetExport(_library, name);

    /// <summary>
    /// The library itself says how many bytes a state for one channel takes. Pinned, the array
    /// keeps its address between calls, and the coder's reference keeps it alive.
    /// </summary>
    private byte[] CreateState(string size) => GC.AllocateArray<byte>(((delegate* unmanaged<int, int>)Export(size))(1), pinned: true);

    private sealed class Encoder(byte[] state, nint encode) : ISpeechEncoder
    {
        public int Encode(ReadOnlySpan<float> samples, Span<byte> packet)
        {
            fixed (byte* encoder = state, to = packet)
            fixed (float* from = samples)
                return Check(((delegate* unmanaged<byte*, float*, int, byte*, int, int>)encode)(encoder, from, samples.Length, to, packet.Length));
        }
    }

    private sealed class Decoder(byte[] state, nint decode) : ISpeechDecoder
    {
        public int Decode(ReadOnlySpan<byte> packet, Span<float> samples)
        {
            // An empty packet becomes a null pointer, which Opus takes for a lost one and fills
            // the gap from its state. An error such as -4 becomes 0 samples instead of an
            // exception. The last argument, 0, asks for no error correction data.
            fixed (byte* decoder = state, from = packet)
            fixed (float* to = samples)
                return Math.Max(0, ((delegate* unmanaged<byte*, byte*, int, float*, int, int, int>)decode)(decoder, from, packet.Length, to, samples.Length, 0));
        }
    }
}

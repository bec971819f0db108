using System.Diagnostics;
using System.Globalization;
using System.Security.Cryptography;
using System.Text;

namespace Korvane.Game.API.NetAdapter;

/// <summary>
/// Looks for a number that, written behind the seed, gives a SHA-256 digest with enough leading zero bits. Each worker
/// tries every n-th number.
/// </summary>
public sealed class PowSearch(string seed, int difficultyBits, long step, TimeSpan timeout, CancellationToken token)
{
    private const int NonceCapacity = 20;
    private const long TimeCheckInterval = 0xFFFF; // a mask: look at the clock once in 65,536 tries

    private readonly byte[] _seed = Encoding.UTF8.GetBytes(seed);
    private readonly Stopwatch _watch = Stopwatch.StartNew();
    private long _nonce = PowSolver.NotSolved;
    private volatile bool _stopped;

    public long Nonce => Interlocked.Read(ref _nonce);

    public void Run(long firstNonce)
    {
        var message = new byte[_seed.Length + NonceCapacity];
        _seed.CopyTo(message, 0);
        Span<byte> digest = stackalloc byte[SHA256.HashSizeInBytes];

        var tries = 0L;
        for (var nonce = firstNonce; ; nonce += step)
        {
            nonce.TryFormat(message.AsSpan(_seed.Length), out var digits, default, CultureInfo.InvariantCulture);
            SHA256.HashData(message.AsSpan(0, _seed.Length + digits), digest);
            if (MeetsDifficulty(digest, difficultyBits))
            {
                Interlocked.CompareExchange(ref _nonce, nonce, PowSolver.NotSolved);
                _stopped = true;
                return;
            }

            if ((tries++ & TimeCheckInterval) == 0 && (_stopped || token.IsCancellationRequested || _watch.Elapsed > timeout))
            {
                _stopped = true;
                return;
            }
        }
    }

    public static bool MeetsDifficulty(ReadOnlySpan<byte> digest, int bits)
    {
        var zeros = 0;
        foreach (var part in digest)
        {
            zeros += BitOperations.LeadingZeroCount((uint)part) - 24;
            if (part != 0 || zeros >= bits)
                break;
        }

        return zeros >= bits;
    }
}

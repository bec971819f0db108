namespace Quillon;

/// <summary>The host's real time for what asks the system by default, so that it stands still when a test's clock does.</summary>
public sealed class HostTimeProvider(Clock clock) : TimeProvider
{
    public override long TimestampFrequency => 1_000_000;
    public override long GetTimestamp() => (long)(clock.RealTime * TimestampFrequency);
}

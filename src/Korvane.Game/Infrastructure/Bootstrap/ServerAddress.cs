using System.Globalization;

namespace Korvane.Game.Infrastructure.Bootstrap;

/// <summary>Where a game server listens, as developers write it: "localhost", or a host and a port like "10.0.0.5:7000".</summary>
public readonly record struct ServerAddress(string Host, ushort Port)
{
    private const string ThisMachine = "localhost";
    private const ushort UsualPort = 7777;

    /// <summary>What follows a second colon doesn't matter.</summary>
    public static bool TryParse(string text, out ServerAddress address)
    {
        address = new(ThisMachine, UsualPort);
        if (text == ThisMachine)
            return true;
        if (text.Split(':') is not [{ Length: > 0 } host, var number, ..]
            || !ushort.TryParse(number, CultureInfo.InvariantCulture, out var port))
            return false;

        address = new(host, port);
        return true;
    }

    public override string ToString() => string.Create(CultureInfo.InvariantCulture, $"{Host}:{Port}");
}

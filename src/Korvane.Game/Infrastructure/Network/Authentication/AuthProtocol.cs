/*
 * Fixes the protocol version sent in each authentication request, and a token length limit.
 */
namespace Korvane.Game.Infrastructure.Network.Authentication;

public static class AuthProtocol
{
    public const ushort Version = 3;

    /// <summary>Servers refuse longer ones.</summary>
    public const int MaxTokenLength = 4096;
}

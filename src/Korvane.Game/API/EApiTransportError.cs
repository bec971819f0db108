/*
 * Tells apart the reasons why a request brought no response.
 */
namespace Korvane.Game.API;

public enum EApiTransportError
{
    Unknown = 0,
    NoConnection = 1,
    HostNotFound = 2,
    ConnectionRefused = 3,
    Timeout = 4,
    Tls = 5,
}

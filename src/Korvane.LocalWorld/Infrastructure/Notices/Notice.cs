using Korvane.Game.Infrastructure.Localization;
using Korvane.Game.Infrastructure.Network.NetworkProviders;

namespace Korvane.LocalWorld.Infrastructure.Notices;

public static class Notice
{
    /// <summary>A notice with names that each reader sees in their own language, such as that of a place.</summary>
    public static NotificationData Of(ENotificationType type, string key, Parameter[] parameters)
    {
        var keys = 0;
        for (var i = 0; i < parameters.Length; i++)
            keys |= parameters[i].IsLocalized ? 1 << i : 0;
        return new(type, 0, key, true, Array.ConvertAll(parameters, static parameter => parameter.Value), keys != 0, keys);
    }
}

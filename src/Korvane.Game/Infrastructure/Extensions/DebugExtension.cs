/*
 * Formats log lines and hands them to the engine's log. The public log methods differ in level,
 * sign and build symbols; those that report a success or a disposal go through Praise, and all of
 * them end in Line, which builds the text. The symbols are looked up where the caller is compiled,
 * and a call left out doesn't evaluate its arguments either, so never pass one that has a needed
 * side effect.
 */
using System.Diagnostics;

namespace Korvane.Game.Infrastructure.Extensions;

/// <summary>Lines with a sign before them and the name of who says them. In a player's build the calls don't exist.</summary>
public static class DebugExtension
{
    private const string Development = "DEV", Server = "SERVER";

    public static string Color(this string text, string color) => $"<color={color}>{text}</color>";

    /// <summary>
    /// Only the development symbol keeps this one, so a server build without it drops the call.
    /// Quillon.Log is written in full because Log alone means the method below.
    /// </summary>
    [Conditional(Development)]
    public static void DevLog(this object source, params object?[] parts) => Quillon.Log.Message(Line("", source, parts));

    /// <summary>
    /// Two Conditional attributes add up as "or": either symbol is enough.
    /// </summary>
    [Conditional(Development), Conditional(Server)]
    public static void Log(this object source, params object?[] parts) => Quillon.Log.Message(Line("", source, parts));

    [Conditional(Development), Conditional(Server)]
    public static void LogError(this object source, params object?[] parts) => Quillon.Log.Error(Line("<!>".Color("red"), source, parts));

    [Conditional(Development), Conditional(Server)]
    public static void LogWarning(this object source, params object?[] parts) =>
        Quillon.Log.Warning(Line("\u26A0\uFE0F".Color("yellow"), source, parts));

    [Conditional(Development), Conditional(Server)]
    public static void LogSuccess(this object source, params object?[] parts) => Praise("☻", source, parts);

    [Conditional(Development), Conditional(Server)]
    public static void LogDispose(this object source) => Praise("○", source, "has been disposed!");

    [Conditional(Development), Conditional(Server)]
    public static void LogInitializeSuccess(this object source) => Praise("☺", source, "has been initialized!");

    [Conditional(Development), Conditional(Server)]
    public static void LogRegisterSuccess(this object source) => Praise("☐", source, "has been registered!");

    [Conditional(Development), Conditional(Server)]
    public static void LogInjectSuccess(this object source) => Praise("┣▇▇▇═─", source, "has been injected!");

    [Conditional(Development), Conditional(Server)]
    public static void LogSubscribeSuccess(this object source) => Praise("☊", source, "has been subscribed!");

    private static void Praise(string sign, object source, params object?[] parts) =>
        Quillon.Log.Message(Line(sign.Color("green"), source, parts));

    /// <summary>
    /// Uses the runtime class, so a base class that logs shows the derived name. A Door with the
    /// parts "open" and 3 gives "[Door] open 3".
    /// </summary>
    private static string Line(string prefix, object source, object?[] parts) =>
        $"{prefix}[{source.GetType().Name}] {string.Join(' ', parts)}";
}

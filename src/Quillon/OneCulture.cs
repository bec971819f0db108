using System.Globalization;
using System.Runtime.CompilerServices;

namespace Quillon;

/// <summary>
/// Numbers and dates are written the same on every system, or a Swedish minus sign would reach files, logs and other machines.
/// What players read follows the language that they have chosen.
/// </summary>
internal static class OneCulture
{
#pragma warning disable CA2255 // it has to run before anything else of the platform, in tests and tools as well
    [ModuleInitializer]
#pragma warning restore CA2255
    internal static void Begin() =>
        CultureInfo.CurrentCulture = CultureInfo.DefaultThreadCurrentCulture = CultureInfo.InvariantCulture; // the one of the interface stays
}

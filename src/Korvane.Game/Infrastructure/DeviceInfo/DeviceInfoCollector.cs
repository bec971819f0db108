/*
 * Builds the device report as an ordered set of keys and values, taken from the engine's device
 * data, the runtime's memory figures and, where the system offers them, the clock rates of the
 * cores. Collect appends the keys in the order in which they are sent, so a new or moved line
 * changes the report. It keeps no state and reads everything afresh on each call.
 */
using System.Globalization;

namespace Korvane.Game.Infrastructure.DeviceInfo;

/// <summary>
/// Describes the machine to the back end. Its keys and their order are fixed. They were made for phones, so some say
/// little here: empty, 0 or -1 where a desktop has nothing to tell.
/// </summary>
public static class DeviceInfoCollector
{
    private const int BytesInMegabyte = 1048576;
    private const int KilohertzInMegahertz = 1000;

    /// <summary>
    /// Whatever is neither Windows nor macOS is reported as linux.
    /// </summary>
    public static string GetPlatformName() =>
        OperatingSystem.IsWindows() ? "windows" : OperatingSystem.IsMacOS() ? "macos" : "linux";

    public static OrderedDictionary<string, object?> Collect(Application app)
    {
        var device = app.Device;
        var frequencies = ReadCoreFrequencies(device.ProcessorCount);
        var memory = GC.GetGCMemoryInfo();
        // New keys go to the end, so the assignments after this block continue its order. The
        // pixel count is widened to long before multiplying so that it can't overflow an int, and
        // the battery share becomes a whole percent, such as 0.5 to 50.
        var report = new OrderedDictionary<string, object?>
        {
            ["platform"] = GetPlatformName(),
            ["appVersion"] = app.Version,
            ["engineVersion"] = Environment.Version.ToString(),
            ["deviceModel"] = device.System,
            ["deviceType"] = "Desktop",
            ["os"] = device.System,
            ["cpuType"] = device.ProcessorName,
            ["cpuCores"] = device.ProcessorCount,
            ["cpuFreqMHz"] = frequencies.FirstOrDefault(),
            ["ramMB"] = device.MemoryMegabytes,
            ["gpuMemMB"] = device.GraphicsMegabytes,
            ["gpuName"] = device.GraphicsName,
            ["gpuVendor"] = device.GraphicsVendor,
            ["gpuApi"] = device.GraphicsApi,
            ["gpuDriver"] = device.GraphicsApi,
            ["shaderLevel"] = 33,
            ["maxTextureSize"] = device.MaxTextureSize,
            ["gpuMultiThreaded"] = false,
            ["screenW"] = device.ScreenWidth,
            ["screenH"] = device.ScreenHeight,
            ["screenPixels"] = (long)device.ScreenWidth * device.ScreenHeight,
            ["dpi"] = device.ScreenDpi,
            ["refreshHz"] = device.RefreshRate,
            ["supportsShadowmap"] = true,
            ["supportsDepthRT"] = true,
            ["supportsCompute"] = false,
            ["supportsInstancing"] = true,
            ["supportsASTC"] = false,
            ["usesLoadStoreActions"] = false,
            ["batteryLevel"] = (int)MathF.Round(app.Battery * 100),
            ["batteryStatus"] = "Unknown",
        };
        foreach (var key in (string[])["manufacturer", "brand", "model", "board", "hardware", "socModel", "socVendor"])
            report[key] = "";
        report["abi"] = device.Architecture;
        report["apiLevel"] = 0;
        // Without any reading these three keys are absent, while cpuFreqMHz is still there as 0.
        // Readings of 1800, 1800 and 2400 give a maximum of 2400 and 2 clusters, since clusters
        // are counted as distinct rates.
        if (frequencies.Count > 0)
        {
            report["coreFreqsMHz"] = frequencies;
            report["cpuMaxFreqMHz"] = frequencies.Max();
            report["cpuClusters"] = frequencies.Distinct().Count();
        }

        // Whole megabytes, rounded down: 17179869184 bytes give 16384. These are the garbage
        // collector's figures, and the load is the one noted at its last collection, not a live
        // value.
        report["ramTotalMB"] = memory.TotalAvailableMemoryBytes / BytesInMegabyte;
        report["ramFreeMB"] = (memory.TotalAvailableMemoryBytes - memory.MemoryLoadBytes) / BytesInMegabyte;
        report["appHeapLimitMB"] = device.MemoryMegabytes;
        report["isLowRamDevice"] = false;
        report["thermalStatus"] = -1;
        report["powerSaveMode"] = false;
        return report;
    }

    /// <summary>Of the cores that tell.</summary>
    private static List<int> ReadCoreFrequencies(int cores)
    {
        // Cores without a readable value are skipped, so a position in the list is not a core
        // number and the list may be empty.
        var frequencies = new List<int>();
        for (var core = 0; core < cores; core++)
        {
            // Linux gives the highest rate of each core here in kilohertz, so 2400000 becomes
            // 2400. On other systems the file doesn't exist and the core is passed over.
            var path = $"/sys/devices/system/cpu/cpu{core}/cpufreq/cpuinfo_max_freq";
            try
            {
                if (File.Exists(path) && int.TryParse(File.ReadAllText(path), CultureInfo.InvariantCulture, out var kilohertz))
                    frequencies.Add(kilohertz / KilohertzInMegahertz);
            }
            catch (Exception e) when (e is IOException or UnauthorizedAccessException)
            {
                // This core keeps it to itself.
            }
        }

        return frequencies;
    }
}

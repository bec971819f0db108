using System.Globalization;
using Korvane.LocalWorld;
using Korvane.LocalWorld.API.Web;
using Quillon;
using Quillon.Storage;

namespace Korvane.Worlds;

/// <summary>A world for several players opens where it was open the last time, so that they find it again after a restart.</summary>
internal static class RememberedPort
{
    public static WebDoor Open(HostOptions settings, HouseKey? key)
    {
        var file = Path.Combine(settings.DataFolder, "last-port");
        try
        {
            var door = WebDoor.Reopen(File.Exists(file) && ushort.TryParse(PatientFile.ReadAllBytes(file), out var last) ? last : 0, key);
            AtomicFile.Write(file, System.Text.Encoding.ASCII.GetBytes(new Uri(door.Services.ApiUrl).Port.ToString(CultureInfo.InvariantCulture)));
            return door;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            return new WebDoor(key: key); // it is only harder to find
        }
    }
}

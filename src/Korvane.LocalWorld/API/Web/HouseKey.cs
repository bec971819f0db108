using System.Security.Cryptography;
using System.Security.Cryptography.X509Certificates;
using Quillon.Storage;

namespace Korvane.LocalWorld.API.Web;

/// <summary>
/// With it, whoever joins from another machine encrypts what they ask the services, and knows that it is this world. Its mark
/// stands behind the address that the world tells.
/// </summary>
public sealed class HouseKey
{
    private HouseKey(byte[] stored) => Certificate = X509CertificateLoader.LoadPkcs12(stored, password: null);

    /// <summary>Hexadecimal.</summary>
    public string Mark => MarkOf(Certificate);

    internal X509Certificate2 Certificate { get; }

    public static string MarkOf(X509Certificate certificate) => certificate.GetCertHashString(HashAlgorithmName.SHA256);

    /// <summary>The same one after each start, or those who know the address would need a new one.</summary>
    public static HouseKey Open(string folder)
    {
        var file = Path.Combine(folder, "house.key");
        try
        {
            if (File.Exists(file))
                return new HouseKey(PatientFile.ReadAllBytes(file));
        }
        catch (Exception e) when (e is CryptographicException or IOException or UnauthorizedAccessException)
        {
            // A new one does as well: guests need its mark once.
        }

        var made = Make();
        try
        {
            AtomicFile.Write(file, made, ownerOnly: true);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            // Then it ends with this run.
        }

        return new HouseKey(made);
    }

    private static byte[] Make()
    {
        using var key = ECDsa.Create(ECCurve.NamedCurves.nistP256);
        var request = new CertificateRequest("CN=Korvane", key, HashAlgorithmName.SHA256);
        using var certificate = request.CreateSelfSigned(DateTimeOffset.UnixEpoch, DateTimeOffset.UnixEpoch.AddYears(200));
        return certificate.Export(X509ContentType.Pkcs12);
    }
}

using System.Globalization;
using Korvane.Content.Texts;
using Korvane.Game.Infrastructure.Enums;
using Korvane.Game.Meta.WrittenExam;

namespace Korvane.Content.Documents;

/// <summary>What a licence costs at the Licence Office, and the exam that comes before it.</summary>
public sealed record LicenceOffer(ELicense Licence, uint Price, string Name, string Russian, ELicenseExamType Exam = ELicenseExamType.None)
{
    public string TextKey => $"_licenceOffer{Licence}";
}

public static class LicenceTable
{
    /// <summary>The first car licence comes with the exam; only a new one is paid for.</summary>
    public static IReadOnlyList<LicenceOffer> Offers { get; } =
    [
        new(ELicense.DriverA, 600, "Motorcycle", "Мотоцикл"),
        new(ELicense.DriverB, 800, "Car", "Автомобиль", ELicenseExamType.Drive),
        new(ELicense.DriverD, 2_500, "Lorry and bus", "Грузовик, автобус"),
        new(ELicense.DriverPlane, 60_000, "Aircraft", "Самолёт"),
        new(ELicense.Gun, 5_000, "Weapons", "Оружие", ELicenseExamType.Gun),
        new(ELicense.Business, 10_000, "Business", "Бизнес"),
        new(ELicense.Lawyer, 15_000, "Lawyer", "Адвокат"),
        new(ELicense.Fishing, 400, "Fishing", "Рыбалка"),
    ];

    /// <summary>What a vehicle asks for, in the middle of a sentence.</summary>
    public static string PhraseOf(ELicense licence) => $"_licencePhrase{licence}";

    internal static IEnumerable<GameText> Texts => Offers.Select(static offer =>
    {
        var price = offer.Price.ToString("N0", CultureInfo.InvariantCulture);
        return new GameText(offer.TextKey, $"{offer.Name}, ${price}", $"{offer.Russian}, {price.Replace(',', '\u00A0')}\u00A0$");
    });
}

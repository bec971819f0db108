/*
 * Lays out the passport page: portrait and wanted mark on the left, name and facts on the right,
 * signature below. The widgets are made once, and SetInfo writes the holder's data into them, so
 * another holder simply replaces the last.
 */
using System.Globalization;
using Korvane.Game.Meta.Documents;
using Korvane.Game.UI.Design;
using Quillon.Interface;

namespace Korvane.Game.UI.Docs;

/// <summary>The passport: who somebody is.</summary>
public sealed class ProfileView : BaseDocView
{
    private const float PictureSize = 116;

    private readonly FactRow _id = new("_docsNumber"), _sex = new("_docsSex"), _birthday = new("_docsBirthday"), _workplace = new("_docsWorkplace"),
        _familyStatus = new("_docsFamily"), _citizenship = new("_docsCitizenship");

    private readonly Label _name = new() { Role = TextRole.Heading, MaxLines = 1 };
    private readonly Signature _sign = new();
    private readonly Portrait _avatar = new(size: PictureSize);
    private readonly Row _wantedMark = Pieces.Pill("_docsWanted", Palette.Bad);

    public ProfileView()
    {
        Add(new Row(gap: 26, padding: new Edges(22), items: Align.Start)
        {
            new Column(gap: 14, items: Align.Center) { _avatar, _wantedMark },
            new Column(gap: 10) { _name, Pieces.Line(), _id, _sex, _birthday, _workplace, _familyStatus, _citizenship }.Growing(),
        }.Painted(Surfaces.Card));
        Add(_sign);
    }

    /// <summary>
    /// The number is written with the invariant culture, so it reads the same in every language.
    /// The other facts are shown as they come in the data. The name has to reach the portrait, the
    /// heading and the signature alike.
    /// </summary>
    public override void SetInfo(ProfileViewData data)
    {
        _avatar.Show(data.Name);
        (_name.Text, _id.Value) = (data.Name, data.Id.ToString(CultureInfo.InvariantCulture));
        (_sex.Value, _birthday.Value, _workplace.Value) = (data.Sex, data.Birthday, data.Workplace);
        (_familyStatus.Value, _citizenship.Value) = (data.FamilyStatus, data.Citizenship);
        _sign.Show(data.Name);
        // Set both ways, so the mark goes again for a holder who is not wanted.
        _wantedMark.Visible = data.IsWanted;
    }
}

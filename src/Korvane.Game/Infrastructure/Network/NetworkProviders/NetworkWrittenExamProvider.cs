using Korvane.Game.Core.Player;
using Korvane.Game.Meta.WrittenExam;
using Korvane.Game.Meta.WrittenExam.Core;
using Quillon.Network;

namespace Korvane.Game.Infrastructure.Network.NetworkProviders;

public interface INetworkWrittenExamProvider : INetworkProvider
{
    /// <param name="onFinished">Hears whether it was passed, and by whom.</param>
    void StartExam(ELicenseExamType licenseExamType, Action<bool, IPlayer>? onFinished);
}

/// <inheritdoc cref="INetworkWrittenExamProvider"/>
public sealed partial class NetworkWrittenExamProvider : NetworkComponent, INetworkWrittenExamProvider
{
    private WrittenExamManager _examManager = null!; // Construct comes before the first call

    public void Construct(WrittenExamManager examManager) => _examManager = examManager;

    [ServerOnly] public partial void StartExam(ELicenseExamType licenseExamType, Action<bool, IPlayer>? onFinished);

    [Command] private partial void CmdOnFinished(bool success);

    [TargetRpc]
    private void TargetStart(ELicenseExamType licenseExamType)
    {
        _examManager.ExamFinished -= OnExamFinished; // or an exam that began anew would be reported twice
        _examManager.ExamFinished += OnExamFinished;
        _examManager.StartExam(licenseExamType);
    }

    private void OnExamFinished(bool isPassed)
    {
        _examManager.ExamFinished -= OnExamFinished;
        if (NetworkObject.Client is { IsActive: true }) // or the line has gone in the midst of it
            CmdOnFinished(isPassed);
    }
}

using Quillon.Network;

namespace Korvane.Game.Infrastructure.Network.NetworkProviders;

/// <summary>Written exams.</summary>
public interface INetworkWrittenExamProvider : INetworkProvider;

public sealed partial class NetworkWrittenExamProvider : NetworkComponent, INetworkWrittenExamProvider;

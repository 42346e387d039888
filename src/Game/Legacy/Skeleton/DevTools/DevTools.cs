namespace Ostrel.Core.DevTools;

// Settings of tools that connect to a running game from outside. There is nothing behind them here.

public sealed class HostDTConnection : Component
{
    public const int MAX_CONNECTIONS = 5;

    public int ServerPort = 9999;
}

public sealed class ServerAddressPanel : Component
{
    public TextField? ServerAddress;
    public TextField? ServerPort;
    public Button? ConnectButton;
}

public sealed class DTManagerCommandUpdateNotifier : Component
{
    [Data] float _DTManagerNotificationPeriod = 2;
}

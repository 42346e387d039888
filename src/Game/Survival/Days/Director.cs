namespace Ostrel.Tolvane;

/// <summary>Knows how far the main story has come.</summary>
public class Director : OstrelComponentSingleton<Director>
{
    [Data] GlobalIntVariable? _currentMainStoryActVariable;
    [Data] GlobalIntVariable? _currentMainStoryStageVariable;
}

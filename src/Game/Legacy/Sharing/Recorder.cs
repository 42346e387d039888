namespace Ostrel.Sharing;

/// <summary>Records all the time, at a fixed rate. It stands in no scene.</summary>
public sealed class Recorder : RingRecorder
{
    private protected override bool TakesThisPicture()
    {
        m_Time += Clock.RealStep;
        if (m_Time < m_TimePerFrame) return false;
        m_Time -= m_TimePerFrame;
        return true;
    }
}

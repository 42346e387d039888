using var engine = new Engine(new EngineSettings());
engine.Start();
